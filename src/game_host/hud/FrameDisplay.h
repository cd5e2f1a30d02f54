#pragma once

#include "widgets/Widget.h"

namespace game_host {

class IFrameDisplaing {
public:
    virtual ~IFrameDisplaing() = default;
    virtual float MinBounds() const = 0; ///< lower end of the target frame; all values are 0..1
    virtual float MaxBounds() const = 0;
    virtual float CenterFrame() const = 0;
    virtual void UpdateData(float minBounds, float maxBounds, float centerFrame) = 0;
};

/// Shows the target frame as a band on the bar that shows the value.
class FrameDisplay : public engine::Component, public IFrameDisplaing {
public:
    engine::Ref<widgets::Widget> frame; ///< band on the bar; must be a child of the bar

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
