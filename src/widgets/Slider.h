#pragma once

#include "widgets/InputListener.h"
#include "widgets/ProgressBar.h"

namespace widgets {

/// A progress bar that is set by touching it.
class Slider : public ProgressBar, public InputListener {
public:
    float minValue = 0, maxValue = 1;
    int steps = 0; ///< places that it can stand at; 0 for any
    engine::Event<> onDragFinished;

    float RangeValue() const { return minValue + (maxValue - minValue) * Value(); } ///< from minimum to maximum
    void SetRangeValue(float newValue);

    void OnCreated() override;
    void OnPress(bool down) override;
    bool WantsDrag(glm::vec2 direction) const override;
    void OnDrag(glm::vec3 from, glm::vec3 to) override;
    void OnDragEnd() override { onDragFinished.Raise(); }
    void OnFrame(float) override { Show(); } ///< follows a track that changes its size

private:
    void MoveTo(glm::vec3 place);

    BOOST_DESCRIBE_CLASS(Slider, (ProgressBar), (minValue, maxValue, steps, onDragFinished), (), ())
};

} // namespace widgets
