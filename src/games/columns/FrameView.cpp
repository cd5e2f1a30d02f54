#include "games/columns/FrameView.h"

#include "framework/core/RTPlaceUtil.h"

namespace games::columns {

using namespace framework::core;

void FrameView::SetData(int min, int max) {
    if (orientation == EPlaceOrientation::HORIZONTAL)
        RTPlaceUtil::SetHorizontalMinMax(*frameFill, GetPercentF(min), GetPercentF(max));
    else
        RTPlaceUtil::SetVerticalMinMax(*frameFill, GetPercentF(min), GetPercentF(max));
}

} // namespace games::columns
