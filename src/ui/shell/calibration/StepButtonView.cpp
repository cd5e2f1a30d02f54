#include "ui/shell/calibration/StepButtonView.h"

namespace ui::shell {

void StepButtonView::SetBtnEnabled() {
    GetObject().SetActive(true);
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
    buttonOverlapTween->duration = seconds;
    buttonOverlapTween->ResetToBeginning();
    buttonOverlapTween->PlayForward();
}

void StepButtonView::EndDelay() {
    if (!needEnableBtn)
        return;
    SetBtnEnabled();
    OnEnableDelayEnd.Raise();
}

} // namespace ui::shell
