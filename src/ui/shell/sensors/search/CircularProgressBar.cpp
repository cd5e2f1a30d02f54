#include "ui/shell/sensors/search/CircularProgressBar.h"

namespace ui::shell {

void CircularProgressBar::ShowWidget() {
    setProgress(0);
}

void CircularProgressBar::setProgress(int percent) {
    progressBarContainer->SetActive(true);
    headForegroundTexture->fillAmount = float(percent) * 0.01f;
}

void CircularProgressBar::PlayAnimation() {
    progressBarContainer->SetActive(true);
    if (std::exchange(isPlayAnimation, true) && sweep.IsRunning())
        return;
    sweep = StartRoutine(Sweep());
}

void CircularProgressBar::StopAnimation() {
    progressBarContainer->SetActive(false);
    isPlayAnimation = false;
    sweep.Stop();
}

/// Animates the ring in a loop: fills it, then empties it in the same direction.
engine::Routine CircularProgressBar::Sweep() {
    headForegroundTexture->fillAmount = 0;
    headForegroundTexture->invert = true;
    for (float step = STEP; isPlayAnimation;) {
        const float filled = headForegroundTexture->fillAmount + step;
        headForegroundTexture->fillAmount = filled;
        if (filled >= 1 || filled <= 0) {
            step = filled >= 1 ? -STEP : STEP;
            headForegroundTexture->invert = step > 0;
        }
        co_await engine::Seconds(updateDelay);
    }
}

} // namespace ui::shell
