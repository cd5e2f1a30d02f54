#pragma once

#include "games/columns/DeviceViewBase.h"

namespace games::columns {

/// Marks the range that the player's value must reach.
class FrameView : public DeviceViewBase {
public:
    engine::Ref<widgets::Image> frameFill;

    void SetData(int min, int max);
    void SetColor(engine::Color color) override { frameFill->color = color; }

private:
    BOOST_DESCRIBE_CLASS(FrameView, (DeviceViewBase), (frameFill), (), ())
};

} // namespace games::columns
