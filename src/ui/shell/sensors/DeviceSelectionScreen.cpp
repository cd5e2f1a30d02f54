#include "ui/shell/sensors/DeviceSelectionScreen.h"

#include "cloud/content/ContentDataManager.h"
#include "cloud/PersistentDataManager.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::shell {

/// Saves the selected device type, and opens the next screen. If this type isn't available, SetSelectedDeviceType()
/// throws an exception, and this screen stays open.
void DeviceSelectionScreen::OnDeviceSelect(records::EGameDeviceType selectedDevice) {
    auto& choices = *cloud::PersistentDataManager::Instance()->AppContextData();
    if (selectedDevice != choices.SelectedDeviceType()) {
        cloud::ContentDataManager::Instance()->ClearRawFilesTextureCache(false);
        choices.SetSelectedDeviceType(selectedDevice);
    }
    BiofeedbackUISignals::Instance().DS_DeviceSelectToMethodSelectButtonPressed.Raise();
}

} // namespace ui::shell
