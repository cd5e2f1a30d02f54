#pragma once

#include "widgets/Image.h"

namespace ui::shell {

/// A ring that shows a percentage, or an animation if the progress is unknown.
class CircularProgressBar : public engine::Component {
public:
    void ShowWidget(); ///< shows an empty ring
    void PlayAnimation();
    void StopAnimation(); ///< also hides the ring
    void setProgress(int percent);

private:
    static constexpr float STEP = 0.01f;
    static constexpr double updateDelay = 0.01; ///< seconds between animation steps

    engine::Routine Sweep();

    engine::Ref<engine::Object> progressBarContainer;
    engine::Ref<widgets::Image> headForegroundTexture; ///< the ring that shows the progress
    bool isPlayAnimation = false;
    engine::RoutineHandle sweep;

    BOOST_DESCRIBE_CLASS(CircularProgressBar, (Component), (), (), (progressBarContainer, headForegroundTexture))
};

} // namespace ui::shell
