#pragma once

#include "games/columns/DeviceViewBase.h"

namespace games::columns {

/// A band that shows the target frame, from its lower to its upper limit.
class FrameView : public DeviceViewBase {
public:
    engine::Ref<widgets::Image> frameFill;

    void SetData(int min, int max);
    void SetColor(engine::Color color) override { frameFill->color = color; }

private:
    BOOST_DESCRIBE_CLASS(FrameView, (DeviceViewBase), (frameFill), (), ())
};

} // namespace games::columns
