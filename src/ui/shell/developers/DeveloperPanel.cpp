#include "ui/shell/developers/DeveloperPanel.h"

#include "cloud/PersistentDataManager.h"
#include "framework/ApplicationSettings.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::shell {

void DeveloperPanel::OnCreated() {
    GetObject().SetActive(framework::ApplicationSettings::Get().developerMenus);
}

void DeveloperPanel::Send(const std::string& signal) {
    if (auto* found = BiofeedbackUISignals::Find(signal))
        found->Raise();
}

void DeveloperPanel::EnableBodySensors() {
    using enum records::EGameDeviceType;
    cloud::PersistentDataManager::Instance()->AppContextData()->SetAvailableDeviceTypes({Veltra, Miotra});
}

} // namespace ui::shell
