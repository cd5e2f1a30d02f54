#include "ui/shell/sensors/preparation/VeltraPreparationUIManager.h"

namespace ui::shell {

/// Opacity of the head's picture while the sensor is disconnected or Bluetooth is off.
static constexpr float disconnectedHeadOpacity = 0.35f;

void VeltraPreparationUIManager::OnStepChanged(Step step) {
    PreparingHeadObject->SetActive(step == Step::PutOn);
    HeadObject->GetObject().SetActive(step != Step::PutOn && step != Step::Nothing);
    HeadObject->SetAlpha(step == Step::Disconnected || step == Step::BluetoothOff ? disconnectedHeadOpacity : 1);
    if (step == Step::Contact) {
        contactProgressRing->ResetToBeginning();
        contactProgressRing->PlayForward();
    } else {
        contactProgressRing->SetEnabled(false);
        contactProgressRing->SetValue(step == Step::Done ? 1 : 0);
    }
}

} // namespace ui::shell
