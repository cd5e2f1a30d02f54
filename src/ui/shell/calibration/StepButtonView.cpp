#include "ui/shell/calibration/StepButtonView.h"

namespace ui::shell {

void StepButtonView::SetBtnEnabled() {
    delay.Stop();
    GetObject().SetActive(true);
    Get<widgets::Button>()->SetEnabled(true);
    buttonOverlapTween->GetObject().SetActive(false);
    needEnableBtn = false;
}

void StepButtonView::SetBtnDisabled() {
    SetBtnEnabled();
    GetObject().SetActive(false);
}

void StepButtonView::SetBtnEnabledWithDelay(float seconds) {
    SetBtnEnabled();
    needEnableBtn = true;
    buttonOverlapTween->GetObject().SetActive(true);
    if (delayType == EBtnDelayType::OverlapOnOf) {
        Get<widgets::Button>()->SetEnabled(false);
        buttonOverlapTween->JumpToEnd();
        delay = StartRoutine(EndDelayAfter(seconds));
        return;
    }
    buttonOverlapTween->duration = seconds;
    buttonOverlapTween->ResetToBeginning();
    buttonOverlapTween->PlayForward();
}

engine::Routine StepButtonView::EndDelayAfter(float seconds) {
    co_await engine::Seconds(seconds);
    EndDelay();
}

void StepButtonView::EndDelay() {
    if (!needEnableBtn)
        return;
    SetBtnEnabled();
    OnEnableDelayEnd.Raise();
}

} // namespace ui::shell
