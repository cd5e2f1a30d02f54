#include "ui/shell/sensors/preparation/DevicePreparationViewBase.h"

#include "framework/ApplicationSettings.h"

namespace ui::shell {

void DevicePreparationViewBase::OnStarted() {
    SetDeviceDebugVisible(framework::ApplicationSettings::Get().developerMenus);
}

void DevicePreparationViewBase::SetDeviceDebugVisible(bool isVisible) {
    if (deviceDebugLabel)
        deviceDebugLabel->GetObject().SetActive(isVisible);
}

void DevicePreparationViewBase::SetDeviceDebugText(const std::string& text) {
    if (deviceDebugLabel)
        deviceDebugLabel->text = text;
}

void DevicePreparationViewBase::SwitchTo(Step step) {
    if (shown == step)
        return;
    const bool isFirstLook = shown == Step::PutOn && step == Step::NoContact;
    shown = step;
    pendingText.Stop();
    if (isFirstLook)
        pendingText = StartRoutine(ShowStepTextDelayed(step));
    else
        ShowStepText(step);
    startButton->SetActive(step == Step::Done);
    if (otherDeviceButton) {
        otherDeviceButton->SetActive(false);
        pendingOtherDeviceButton.Stop();
        if (step == Step::NoContact || step == Step::Disconnected)
            pendingOtherDeviceButton = StartRoutine(ShowOtherDeviceButtonDelayed());
    }
    OnStepChanged(step);
}

/// After 20 seconds, shows a button to search for another sensor, because the user may be wearing a different one.
engine::Routine DevicePreparationViewBase::ShowOtherDeviceButtonDelayed() {
    constexpr double offerDelay = 20;
    co_await engine::Seconds(offerDelay);
    otherDeviceButton->SetActive(true);
}

/// Waits for one second, to give the sensor time to report good contact.
engine::Routine DevicePreparationViewBase::ShowStepTextDelayed(Step step) {
    co_await engine::Seconds(1);
    ShowStepText(step);
}

void DevicePreparationViewBase::ShowStepText(Step step) {
    const std::map<Step, std::string> texts = {{Step::PutOn, putOnTextKey},
                                               {Step::BluetoothOff, "text_bluetooth_off"},
                                               {Step::Disconnected, "title_search_dev_on"},
                                               {Step::NoContact, noContactTextKey},
                                               {Step::Contact, "txt_electrode_attached"}};
    const auto text = texts.find(step);
    statusLabel->GetObject().SetActive(text != texts.end());
    if (text != texts.end())
        statusLabel->SetTextKey(text->second);
}

} // namespace ui::shell
