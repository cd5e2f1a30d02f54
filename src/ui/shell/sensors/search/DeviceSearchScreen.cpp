#include "ui/shell/sensors/search/DeviceSearchScreen.h"

#include "devices/DeviceListManager.h"
#include "devices/DeviceSignals.h"
#include "engine/core/Log.h"
#include "framework/ApplicationSignals.h"
#include "startup/ApplicationInstance.h"
#include "training/DeviceManager.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/navigation/BiofeedbackHUD.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using devices::DeviceDataSignals;
using devices::DeviceListManager;
using devices::DeviceSignals;
using training::DeviceManager;

void DeviceSearchScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.AddUnique(
        {this, &DeviceSearchScreen::OnDeviceStateChanged});
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.Remove(SaveAfterLeavingCallback());
    DeviceManager::Instance()->DisablePreConnect();
    DeviceManager::Instance()->StartDisconnect({});
    ShellScreen::Show(moveFromScreenSide);
    // Call this after Show(), because the search animation needs an active screen.
    ShowSearchState("title_dev_search_process", true);
    deviceToConnect = {};
    needConnect = needCheckConnected = false;
    needConnectRepeatTryes = 0;
    isOtherDeviceWanted = startup::ApplicationInstance::GetHUD<BiofeedbackHUD>()->PreviousScreenType ==
                          BiofeedbackUIScreensFSM::GetDevicePreparationScreen();
    autoConnectAddress = isOtherDeviceWanted ? "" : DeviceListManager::GetLastSelectedDevice(false).Address;
    pairingInstructions->Reset();
    if (allowDeviceTypeSelecting && DeviceManager::Instance()->Type() == records::EGameDeviceType::Veltra)
        pairingInstructions->StartDeviceChoice({this, &DeviceSearchScreen::StartScan});
    else
        StartScan();
}

void DeviceSearchScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    scanRoutine.Stop();
    if (State != framework::ScreenState::Hidden)
        StopScan();
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.Remove(
        {this, &DeviceSearchScreen::OnDeviceStateChanged});
    DeviceSignals::Instance().DeviceConnectionTryFailed.Remove(
        {this, &DeviceSearchScreen::OnDeviceConnectionTryFailed});
    circularProgressBar->StopAnimation();
    needConnect = false;
    ShellScreen::Hide(moveToScreenSide);
}

/// Closes the dialogs only after the screen has slid out, so that they slide out with it.
void DeviceSearchScreen::OnDisabled() {
    if (State != framework::ScreenState::ProcessHide)
        return;
    deviceSelectDialog->Hide();
    pairingInstructions->Hide();
}

void DeviceSearchScreen::StopScan() {
    isScanning = false;
    DeviceSignals::Instance().DeviceScanComplete.Remove({this, &DeviceSearchScreen::OnScanComplete});
    if (auto* device = DeviceManager::Instance())
        device->StopScanDevice();
}

void DeviceSearchScreen::OnBackPressed() {
    SaveDeviceOnceConnected();
    framework::ApplicationSignals::Instance().AppBack.Raise();
}

/// Saves the selected sensor even if it connects only after the user has left the screen.
void DeviceSearchScreen::SaveDeviceOnceConnected() {
    if (deviceToConnect.Address.empty())
        return;
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.AddUnique(SaveAfterLeavingCallback());
    if (needCheckConnected)
        OnConnectionAfterLeaving({});
}

engine::Callback<devices::EDeviceConnectionState> DeviceSearchScreen::SaveAfterLeavingCallback() {
    return engine::RelayToMainThread(
        engine::Callback<devices::EDeviceConnectionState>(this, &DeviceSearchScreen::OnConnectionAfterLeaving));
}

void DeviceSearchScreen::OnConnectionAfterLeaving(devices::EDeviceConnectionState) {
    auto& device = *DeviceManager::Instance();
    if (!device.IsConnected() || device.CurrentDeviceInfo().Address != deviceToConnect.Address)
        return;
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.Remove(SaveAfterLeavingCallback());
    if (device.VerifyDeviceVersion())
        DeviceListManager::SaveDevice(deviceToConnect);
    else
        device.StartDisconnect({});
}

void DeviceSearchScreen::StartScan() {
    scanRoutine.Stop();
    scanRoutine = StartRoutine(BeginScanRoutine());
}

/// Waits until the screen is visible, asks for the location and Bluetooth permissions if necessary, then starts the
/// search.
engine::Routine DeviceSearchScreen::BeginScanRoutine() {
    constexpr double pause = 0.1;
    do
        co_await engine::RealSeconds(pause);
    while (State == framework::ScreenState::ProcessShow);
    auto& device = *DeviceManager::Instance();
    if (device.NeedLocationForDevices()) {
        device.HasLocationPermWithToastAndRequireIfNeed();
        co_await engine::RealSeconds(pause);
    }
    if (device.NeedBluetoothPermission()) {
        device.HasBluetoothPermWithToastAndRequireIfNeed();
        co_await engine::RealSeconds(pause);
    }
    BeginScan(isOtherDeviceWanted);
}

void DeviceSearchScreen::OnRepeatScanClick() {
    ToastDialog::Instance()->HideMsgAndProgress();
    ScanForAllTypes();
}

void DeviceSearchScreen::BeginScan(bool forAllKinds) {
    ShowSearchState("title_dev_search_process", true);
    DeviceSignals::Instance().DeviceConnectionTryFailed.Remove(
        {this, &DeviceSearchScreen::OnDeviceConnectionTryFailed});
    DeviceSignals::Instance().DeviceScanComplete.Remove({this, &DeviceSearchScreen::OnScanComplete});
    auto& device = *DeviceManager::Instance();
    const bool isLocationAllowed = device.HasLocationPermWithToastAndRequireIfNeed();
    const bool isBluetoothAllowed = device.HasBluetoothPermWithToastAndRequireIfNeed();
    const bool isAllOn = device.AllEnabledWithToastAndRequireIfNeed();
    if (!isLocationAllowed || !isBluetoothAllowed || !isAllOn)
        return ScanFailed("text_dev_search_not_allowed", "text_dev_search_no_access");
    DeviceSignals::Instance().DeviceScanComplete.AddUnique({this, &DeviceSearchScreen::OnScanComplete});
    device.BeginScanDevice(scanTime, pairingInstructions->GetCustomScanFilter(forAllKinds));
    isScanning = true;
}

/// Connects the last used sensor as soon as it is found, so that the user needn't select it again.
void DeviceSearchScreen::ConnectKnownDeviceIfFound() {
    const auto found = DeviceManager::Instance()->FoundedDevicesInfo();
    const auto known = std::ranges::find(found, autoConnectAddress, &records::DeviceInfo::Address);
    if (known == found.end())
        return;
    StopScan();
    Choose(*known);
}

void DeviceSearchScreen::OnScanComplete() {
    isScanning = false;
    DeviceSignals::Instance().DeviceScanComplete.Remove({this, &DeviceSearchScreen::OnScanComplete});
    auto& device = *DeviceManager::Instance();
    if (!device.FoundedDevicesInfo().empty())
        return ScanSuccess();
    if (ShowErrorIfSwitchedOff())
        return;
    if (!device.HasRejectedDevices())
        return ScanFailed("title_dev_search_fail_desc", "title_dev_search_fail");
    ScanFailed("dev_whitelist_header", "text_dev_search_no_access");
    device.ShowVerifyDevicePopup({});
}

/// Returns true and shows an error if Bluetooth or location services have been switched off since the search began.
bool DeviceSearchScreen::ShowErrorIfSwitchedOff() {
    if (DeviceManager::Instance()->AllEnabledWithToastAndRequireIfNeed())
        return false;
    ScanFailed("text_dev_search_not_allowed", "text_dev_search_no_access");
    return true;
}

void DeviceSearchScreen::ScanSuccess() {
    circularProgressBar->StopAnimation();
    const auto found = DeviceManager::Instance()->FoundedDevicesInfo();
    const bool isOtherMissing = isOtherDeviceWanted && found.size() == 1 &&
                                found.front().Address == DeviceListManager::GetLastSelectedDevice(false).Address;
    deviceSelectDialog->Show(GetString(isOtherMissing ? "title_dev_list_no_other" : "title_dev_list_change"), found,
                             {this, &DeviceSearchScreen::ScanForAllTypes},
                             {this, &DeviceSearchScreen::OnFoundedDeviceSelected});
}

void DeviceSearchScreen::ScanFailed(const char* reasonKey, const char* shortKey) {
    ShowSearchState(reasonKey, false);
    indicatorLabel->SetTextKey(shortKey);
    circularProgressBar->setProgress(100);
}

/// Closes all dialogs, and shows that the search is running or that it has ended without finding a sensor.
void DeviceSearchScreen::ShowSearchState(const char* textKey, bool isSearching) {
    deviceSelectDialog->Hide();
    pairingInstructions->Hide();
    searchingDeviceLabel->GetObject().SetActive(true);
    searchingDeviceLabel->SetTextKey(textKey);
    scanProcessInfo->SetActive(isSearching);
    sensorPicture->SetActive(isSearching);
    deviceStateWidget->SetActive(isSearching && DeviceListManager::CheckAnyDeviceSaved());
    indicatorLabel->GetObject().SetActive(!isSearching);
    repeatButton->SetActive(!isSearching);
    if (isSearching)
        circularProgressBar->PlayAnimation();
    else
        circularProgressBar->StopAnimation();
}

void DeviceSearchScreen::OnFoundedDeviceSelected(records::DeviceInfo info) {
    autoConnectAddress.clear();
    Choose(info);
}

void DeviceSearchScreen::Choose(const records::DeviceInfo& info) {
    engine::Log::Info("[DeviceSearchScreen] Connecting to " + info.Name + ", " +
                      DeviceManager::GetDeviceNameForUI(info));
    deviceToConnect = info;
    if (pairingInstructions->IsActive() && info.PairingRequired)
        pairingInstructions->StartPairingStartInstruction({this, &DeviceSearchScreen::DelayedConnectDevice});
    else
        DelayedConnectDevice();
}

/// Connects the selected sensor in the next fixed step.
void DeviceSearchScreen::DelayedConnectDevice() {
    needConnectRepeatTryes = NEED_CONNECT_REPEAT_TRYES;
    needConnect = true;
}

void DeviceSearchScreen::OnFixedStep(float) {
    if (State != framework::ScreenState::Showing)
        return;
    if (std::exchange(needCheckConnected, false))
        HandleConnectionChange();
    if (std::exchange(needConnect, false))
        ConnectDevice();
    if (isScanning && !autoConnectAddress.empty())
        ConnectKnownDeviceIfFound();
}

void DeviceSearchScreen::ConnectDevice() {
    if (deviceToConnect.Address.empty())
        return engine::Log::Error("[DeviceSearchScreen] Cant connect, device null!");
    DeviceSignals::Instance().DeviceConnectionTryFailed.AddUnique(
        {this, &DeviceSearchScreen::OnDeviceConnectionTryFailed});
    DeviceManager::Instance()->Connect(deviceToConnect, false, {});
}

void DeviceSearchScreen::HandleConnectionChange() {
    auto& device = *DeviceManager::Instance();
    if (!device.IsConnected()) {
        OnDeviceConnectionTryFailed();
        engine::Log::Info("[DeviceSearchScreen] cant done search (not connected)");
    } else if (device.VerifyDeviceVersion()) {
        OnDeviceConnected();
    } else {
        OnDeviceUnsupported();
    }
}

void DeviceSearchScreen::OnDeviceConnected() {
    if (!deviceToConnect.Address.empty())
        DeviceListManager::SaveDevice(deviceToConnect);
    if (!pairingInstructions->IsActive() || !deviceToConnect.PairingRequired)
        return Leave();
    deviceSelectDialog->Hide();
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.Remove(
        {this, &DeviceSearchScreen::OnDeviceStateChanged}); // the next screen handles a lost connection
    pairingInstructions->StartPairingEndInstruction({this, &DeviceSearchScreen::Leave});
}

void DeviceSearchScreen::Leave() {
    BiofeedbackUISignals::Instance().DSS_DeviceSelectedComplete.Raise();
}

/// Disconnects a sensor that isn't supported, and shows the reason in a popup. Opens the popup last, so that it covers
/// the search screen and receives the back key.
void DeviceSearchScreen::OnDeviceUnsupported() {
    needConnectRepeatTryes = 0;
    autoConnectAddress.clear();
    deviceToConnect = {};
    DeviceManager::Instance()->StartDisconnect(
        engine::Callback<>(this, [](auto* self) { self->needCheckConnected = false; }));
    ScanFailed("dev_whitelist_header", "text_dev_search_no_access");
    DeviceManager::Instance()->ShowVerifyDevicePopup(
        engine::Callback<>(this, &DeviceSearchScreen::OnDeviceVerifyFailed));
}

void DeviceSearchScreen::OnDeviceVerifyFailed() {
    needConnectRepeatTryes = 0;
    DeviceManager::Instance()->StartDisconnect(
        engine::Callback<>(this, &DeviceSearchScreen::OnDeviceConnectionTryFailed));
}

void DeviceSearchScreen::OnDeviceConnectionTryFailed() {
    if (needConnectRepeatTryes > 0) {
        engine::Log::Info("[DeviceSearchScreen][OnDeviceConnectionTryFailed] Try connect again in update");
        needConnect = true;
        --needConnectRepeatTryes;
        return;
    }
    if (deviceToConnect.Address.empty() || ShowErrorIfSwitchedOff())
        return;
    const bool wasKnown = !std::exchange(autoConnectAddress, {}).empty();
    if (pairingInstructions->Begin(deviceToConnect)) {
        deviceSelectDialog->Hide();
        return pairingInstructions->StartPreEnablingInstruction(
            {this, wasKnown ? &DeviceSearchScreen::ScanForAllTypes : &DeviceSearchScreen::StartScan});
    }
    if (wasKnown)
        return ScanForAllTypes();
    if (!deviceSelectDialog->IsShowing())
        return;
    deviceSelectDialog->UnselectAll();
    deviceSelectDialog->SetSelectedWithoutNotify(deviceToConnect.Name, deviceToConnect.Address, false, true);
}

} // namespace ui::shell
