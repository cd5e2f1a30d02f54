#include "ui/shell/sensors/preparation/VeltraPreparationUIManager.h"

namespace ui::shell {

/// Opacity of the head's picture while the electrode states are unknown.
static constexpr float unknownStateOpacity = 0.35f;

void VeltraPreparationUIManager::OnStepChanged(Step step) {
    PreparingHeadObject->SetActive(step == Step::PutOn);
    HeadObject->GetObject().SetActive(step != Step::PutOn && step != Step::Nothing);
    HeadObject->SetAlpha(step == Step::Disconnected || step == Step::BluetoothOff ? unknownStateOpacity : 1);
    if (step == Step::Contact) {
        steadyRing->ResetToBeginning();
        steadyRing->PlayForward();
    } else {
        steadyRing->SetEnabled(false);
        steadyRing->SetValue(step == Step::Done ? 1 : 0);
    }
}

} // namespace ui::shell
