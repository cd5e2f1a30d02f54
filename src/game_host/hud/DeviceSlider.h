#pragma once

#include "widgets/Widget.h"

namespace game_host {

/// A vertical bar for the values 0 to 100. `devicePoint` marks the player's value, and `deviceFrame` marks the range
/// that this value must reach. Anchor both to the bottom of the bar. Set the pivot of `deviceFrame` to its top edge.
class DeviceSlider : public engine::Component {
public:
    engine::Ref<widgets::Widget> deviceBack, deviceFrame, devicePoint;

    void Init();
    /// Shows the player's value, and the range that it must reach: `bottom` to `top`.
    void UpdateValues(int value, int bottom, int top);

private:
    float BarHeight() const;
    float PointHeight() const { return float(devicePoint->Height()); }

    BOOST_DESCRIBE_CLASS(DeviceSlider, (Component), (deviceBack, deviceFrame, devicePoint), (), ())
};

} // namespace game_host
