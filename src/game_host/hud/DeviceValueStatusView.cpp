#include "game_host/hud/DeviceValueStatusView.h"

namespace game_host {

void DeviceValueStatusView::Initialize() {
    SetProgressValues(progressInitialValue, lastTopTargetZone, lastBottomTargetZone);
    progressBarImage->color = badResultColor;
}

void DeviceValueStatusView::SetProgressValues(float current, float topTargetZone, float bottomTargetZone) {
    progressBarImage->fillAmount = current;
    UpdateProgressZones(topTargetZone, bottomTargetZone);
}

void DeviceValueStatusView::UpdateProgressZones(float top, float bottom) {
    lastTopTargetZone = top;
    lastBottomTargetZone = bottom;
    PlaceMark(topLimitMark, top);
    PlaceMark(bottomLimitMark, bottom);
}

void DeviceValueStatusView::PlaceMark(widgets::Widget* mark, float height) {
    const float barHeight = float(Get<widgets::Widget>()->Height());
    mark->SetAnchoredPosition({mark->AnchoredPosition().x, (height - 1) * barHeight});
}

void DeviceValueStatusView::SetProgressColorType(records::EFrameZoneType type) {
    using enum records::EFrameZoneType;
    if (type == GREEN)
        progressBarImage->color = excelentResultColor;
    else if (type == ORANGE_DOWN || type == ORANGE_UP)
        progressBarImage->color = goodResultColor;
    else if (type != NULL_ZONE)
        progressBarImage->color = badResultColor;
}

} // namespace game_host
