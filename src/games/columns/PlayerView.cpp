#include "games/columns/PlayerView.h"

#include "framework/core/RTPlaceUtil.h"

namespace games::columns {

using namespace framework::core;

void PlayerView::UpdateData(int column, records::Frame frame, records::EFrameZoneType frameZone) {
    valuesView->UpdateData(column, frame, frameZone);
    playerValuesInfoView->SetDataInfo(column, frame);
}

void PlayerView::SetViewAnchors(EPlaceOrientation orientation, float value) {
    auto& area = *Get<widgets::Area>();
    if (orientation == EPlaceOrientation::HORIZONTAL)
        RTPlaceUtil::SetHorizontalMinMax(area, value, value);
    else
        RTPlaceUtil::SetVerticalMinMax(area, value, value);
}

} // namespace games::columns
