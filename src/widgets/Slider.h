#pragma once

#include "widgets/InputListener.h"
#include "widgets/ProgressBar.h"

namespace widgets {

/// A progress bar that is set by touching it.
class Slider : public ProgressBar, public InputListener {
public:
    int steps = 0; ///< places that it can stand at; 0 for any
    engine::Event<> onDragFinished;

    void OnCreated() override;
    void OnPress(bool down) override;
    bool WantsDrag(glm::vec2 direction) const override;
    void OnDrag(glm::vec3 from, glm::vec3 to) override;
    void OnDragEnd() override { onDragFinished.Raise(); }
    void OnFrame(float) override { Show(); } ///< follows a track that changes its size

private:
    void MoveTo(glm::vec3 place);

    BOOST_DESCRIBE_CLASS(Slider, (ProgressBar), (steps, onDragFinished), (), ())
};

} // namespace widgets
