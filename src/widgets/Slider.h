#pragma once

#include "widgets/InputListener.h"
#include "widgets/ProgressBar.h"

namespace widgets {

/// A progress bar whose value the user can change by tapping or dragging.
class Slider : public ProgressBar, public InputListener {
public:
    int steps = 0; ///< number of thumb positions; 0 for no limit

    void OnCreated() override;
    void OnPress(bool down) override;
    bool WantsDrag(glm::vec2 direction) const override;
    void OnDrag(glm::vec3 from, glm::vec3 to) override;
    void OnFrame(float) override { Show(); } ///< updates the thumb, because the size of the track may have changed

private:
    void MoveTo(glm::vec3 position);

    BOOST_DESCRIBE_CLASS(Slider, (ProgressBar), (steps), (), ())
};

} // namespace widgets
