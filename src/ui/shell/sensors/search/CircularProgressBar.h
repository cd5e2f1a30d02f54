#pragma once

#include "widgets/Image.h"

namespace ui::shell {

/// A ring that fills: to a certain part, or back and forth while nobody knows how long something takes.
class CircularProgressBar : public engine::Component {
public:
    void ShowWidget(); ///< empty
    void PlayAnimation();
    void StopAnimation(); ///< and hides it
    void setProgress(int percent);

private:
    static constexpr float STEP = 0.01f;
    static constexpr double updateDelay = 0.01; ///< seconds

    engine::Routine Sweep();

    engine::Ref<engine::Object> progressBarContainer;
    engine::Ref<widgets::Image> headForegroundTexture; ///< a filled image
    bool isPlayAnimation = false;
    engine::RoutineHandle sweep;

    BOOST_DESCRIBE_CLASS(CircularProgressBar, (Component), (), (), (progressBarContainer, headForegroundTexture))
};

} // namespace ui::shell
