#include "game_host/hud/DeviceDisplay.h"

namespace game_host {

void DeviceDisplay::UpdateData(float value) {
    if (!(value >= 0 && value <= 1))
        return;
    deviceValue = value;
    slider->SetValue(value);
}

} // namespace game_host
