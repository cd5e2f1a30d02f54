#pragma once

#include "widgets/Widget.h"

namespace game_host {

/// An upright bar, as high as its own widget: the frame as an area, the value as a point. Both are tied to the bar's
/// foot, and the frame's pivot is its top.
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
