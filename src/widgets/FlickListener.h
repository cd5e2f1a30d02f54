#pragma once

#include "engine/core/SmoothingFactor.h"
#include "widgets/InputListener.h"

namespace widgets {

/// Measures the velocity of drags, so that the content can keep moving after the finger is lifted.
class FlickListener : public InputListener {
public:
    bool IsDragging() const { return isDragging; }
    void OnDragStart() override {
        isDragging = true;
        isMeasured = false;
        velocity = dragged = 0;
    }
    /// On a slow computer, a quick flick can begin and end within one frame, before its velocity was measured.
    void OnDragEnd() override {
        if (!isMeasured)
            MeasureVelocity();
        isDragging = false;
    }

protected:
    /// Call this in every frame. During a drag, averages the velocity over a few hundredths of a second. While the
    /// finger pauses, the average falls to 0, so that the content doesn't keep moving after the finger is lifted.
    void MeasureVelocity() {
        float seconds = engine::Clock::Get().UnlimitedDelta();
        const float previousSeconds = std::exchange(frameSeconds, seconds);
        if (!isDragging || seconds <= 0)
            return;
        // Input reports the movements of a touch one frame after its beginning. If the application was busy, they may
        // have happened during the previous, longer frame.
        if (!isMeasured)
            seconds = std::max(seconds, previousSeconds);
        velocity = engine::Lerp(velocity, dragged / seconds, engine::SmoothingFactor(0.5f, seconds));
        dragged = 0;
        isMeasured = true;
    }

    float velocity = 0; ///< per second, in the unit of `dragged`
    float dragged = 0; ///< distance since the last frame; OnDrag() of the derived class adds to it

private:
    float frameSeconds = 0; ///< duration of the latest frame in seconds
    bool isDragging = false;
    bool isMeasured = false; ///< true if the current drag's velocity was measured
};

} // namespace widgets
