#include "ui/shell/sensors/search/DeviceSelectDialog.h"

namespace ui::shell {

void DeviceSelectDialog::Show(const widgets::LocalizedText& title, const std::vector<records::DeviceInfo>& devices,
                              engine::Callback<> onStartDeviceSearch,
                              engine::Callback<records::DeviceInfo> onDeviceSelected) {
    titleLabel->SetText(title);
    onSearchAgain = std::move(onStartDeviceSearch);
    dialogContent->SetActive(true);
    centerTexture->SetHeight(IDevicesListDialog::HeightFor(devices.size()));
    centerTexture->UpdateAnchors();
    devicesListDialog->SetDevicesList(devices, centerTexture->GetObject());
    devicesListDialog->onDeviceSelected = std::move(onDeviceSelected);
    appearing.Stop();
    appearing = StartRoutine(Appear());
}

/// Makes the dialog visible after WAIT_UI_PREPARE_DELAY, which leaves time for its layout.
engine::Routine DeviceSelectDialog::Appear() {
    rootContainerWidget->SetAlpha(0);
    shield->SetActive(true);
    co_await engine::Seconds(WAIT_UI_PREPARE_DELAY);
    rootContainerWidget->SetAlpha(1);
    shield->SetActive(false);
}

void DeviceSelectDialog::Hide() {
    appearing.Stop();
    dialogContent->SetActive(false);
    devicesListDialog->onDeviceSelected = {};
}

} // namespace ui::shell
