#pragma once

#include "widgets/Widget.h"

namespace game_host {

/// Interface of displays for the target frame (the range that the player's value must reach). All values are 0..1.
class IFrameDisplaing {
public:
    virtual ~IFrameDisplaing() = default;
    virtual float MinBounds() const = 0; ///< lower limit of the target frame
    virtual float MaxBounds() const = 0;
    virtual float CenterFrame() const = 0;
    virtual void UpdateData(float minBounds, float maxBounds, float centerFrame) = 0;
};

/// Marks the target frame on the bar that shows the player's value.
class FrameDisplay : public engine::Component, public IFrameDisplaing {
public:
    /// Highlights the target frame. Must be a child of the bar that shows the player's value.
    engine::Ref<widgets::Widget> frame;

    float MinBounds() const override { return minBounds; }
    float MaxBounds() const override { return maxBounds; }
    float CenterFrame() const override { return centerFrame; }
    /// Marks the range from `min` to `max`, and stores `center` for CenterFrame(). Ignores arguments outside 0..1.
    void UpdateData(float min, float max, float center) override;

private:
    float minBounds = 0;
    float maxBounds = 1;
    float centerFrame = 0.5f;

    BOOST_DESCRIBE_CLASS(FrameDisplay, (Component), (frame), (), ())
};

} // namespace game_host
