#pragma once

#include "widgets/Widget.h"

namespace game_host {

class IFrameDisplaing {
public:
    virtual ~IFrameDisplaing() = default;
    virtual float MinBounds() const = 0; ///< lower end of the target frame, 0..1
    virtual float MaxBounds() const = 0;
    virtual float CenterFrame() const = 0;
    virtual void UpdateData(float minBounds, float maxBounds, float centerFrame) = 0;
};

/// Marks the target frame on the bar that shows the player's value. The target frame is the range that this value must
/// reach.
class FrameDisplay : public engine::Component, public IFrameDisplaing {
public:
    /// Marks the target frame; must be a child of the bar that shows the player's value.
    engine::Ref<widgets::Widget> frame;

    float MinBounds() const override { return minBounds; }
    float MaxBounds() const override { return maxBounds; }
    float CenterFrame() const override { return centerFrame; }
    /// Shows the target frame. Ignores each argument outside 0..1.
    void UpdateData(float min, float max, float center) override;

private:
    float minBounds = 0;
    float maxBounds = 1;
    float centerFrame = 0.5f;

    BOOST_DESCRIBE_CLASS(FrameDisplay, (Component), (frame), (), ())
};

} // namespace game_host
