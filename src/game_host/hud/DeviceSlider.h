#pragma once

#include "widgets/Widget.h"

namespace game_host {

/// A vertical bar that shows the target frame as an area and the player's value as a point. Anchor `deviceFrame` and
/// `devicePoint` to the bottom of the bar. The pivot of `deviceFrame` must be at its top edge.
class DeviceSlider : public engine::Component {
public:
    engine::Ref<widgets::Widget> deviceBack, deviceFrame, devicePoint;

    void Init();
    void UpdateValues(int value, int bottom, int top); ///< all values are 0 to 100

private:
    float AllHeight() const;
    float PointHeight() const { return float(devicePoint->Height()); }

    BOOST_DESCRIBE_CLASS(DeviceSlider, (Component), (deviceBack, deviceFrame, devicePoint), (), ())
};

} // namespace game_host
