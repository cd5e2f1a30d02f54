#include "games/columns/ColumnView.h"

#include "framework/core/RTPlaceUtil.h"

namespace games::columns {

using namespace framework::core;

void ColumnView::SetData(int value) {
    if (orientation == EPlaceOrientation::HORIZONTAL)
        RTPlaceUtil::SetHorizontalMax(*columnFill, GetPercentF(value));
    else
        RTPlaceUtil::SetVerticalMax(*columnFill, GetPercentF(value));
}

} // namespace games::columns
