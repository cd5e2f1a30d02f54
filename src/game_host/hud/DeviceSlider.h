#pragma once

#include "widgets/Widget.h"

namespace game_host {

/// A vertical bar that shows the target frame as an area and the value as a point. Both must be anchored to the bottom
/// of the bar, and the pivot of the frame must be at its top.
class DeviceSlider : public engine::Component {
public:
    engine::Ref<widgets::Widget> deviceBack, deviceFrame, devicePoint;

    void Init();
    void UpdateValues(int value, int bottom, int top); ///< 0..100

private:
    float AllHeight() const;
    float PointHeight() const { return float(devicePoint->Height()); }

    BOOST_DESCRIBE_CLASS(DeviceSlider, (Component), (deviceBack, deviceFrame, devicePoint), (), ())
};

} // namespace game_host
