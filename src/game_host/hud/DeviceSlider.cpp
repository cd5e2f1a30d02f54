#include "game_host/hud/DeviceSlider.h"

#include "records/Frame.h"

namespace game_host {

float DeviceSlider::BarHeight() const {
    return float(Get<widgets::Widget>()->Height());
}

void DeviceSlider::Init() {
    auto& transform = deviceBack->GetTransform();
    auto scale = transform.LocalScale();
    scale.y = 1 + PointHeight() / BarHeight();
    transform.SetLocalScale(scale);
}

void DeviceSlider::UpdateValues(int value, int bottom, int top) {
    const float unit = BarHeight() * 0.01f;
    const float height = PointHeight() + unit * float(top - bottom);
    deviceFrame->SetSizeDelta({0, height});
    deviceFrame->SetAnchoredPosition({0, records::Frame{bottom, top}.Middle() * unit + height * 0.5f});
    devicePoint->SetAnchoredPosition({0, unit * float(value)});
}

} // namespace game_host
