#pragma once

#include "devices/DeviceStates.h"
#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/sensors/pairing/PairingInstructions.h"
#include "ui/shell/sensors/search/CircularProgressBar.h"
#include "ui/shell/sensors/search/DeviceSelectDialog.h"

namespace ui::shell {

/// Finds a sensor, lets the person choose one, and connects it. The one that they used last is simply taken. It always
/// starts without a connected one.
class DeviceSearchScreen : public ShellScreen {
public:
    static constexpr int NEED_CONNECT_REPEAT_TRYES = 2; ///< after the first attempt
    static constexpr float scanTime = 10; ///< seconds

    bool allowDeviceTypeSelecting = false; ///< asks first which headband it is

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnFixedStep(float) override;
    void OnDisabled() override;

    // For the buttons.

    void OnRepeatScanClick();

protected:
    void OnBackPressed() override;

private:
    void StartScan();
    void StopScan();
    void AwaitLateDevice();
    void OnLateDevice(devices::EDeviceConnectionState);
    engine::Callback<devices::EDeviceConnectionState> OnLate();
    engine::Routine BeginScanRoutine();
    void BeginScan(bool forAllKinds);
    void ScanForAll() { BeginScan(true); } ///< what isn't found at once may be of any kind
    void TakeKnownDevice();
    void OnScanComplete();
    bool WasSwitchedOff();
    void ScanSuccess();
    void ScanFailed(const char* reasonKey, const char* shortKey);
    void ShowSearch(const char* textKey, bool isSearching);

    void OnFoundedDeviceSelected(records::DeviceInfo info);
    void Choose(const records::DeviceInfo& info);
    void DelayedConnectDevice();
    void ConnectDevice();
    void OnDeviceStateChanged(devices::EDeviceConnectionState) { needCheckConnected = true; }
    void CheckConnected();
    void OnDeviceConnected();
    void Leave();
    void OnDeviceRefused();
    void OnDeviceVerifyFailed();
    void OnDeviceConnectionTryFailed();

    engine::Ref<engine::Object> repeatButton, scanProcessInfo, sensorPicture;
    engine::Ref<widgets::Label> searchingDeviceLabel, indicatorLabel;
    engine::Ref<CircularProgressBar> circularProgressBar;
    engine::Ref<DeviceSelectDialog> deviceSelectDialog;
    engine::Ref<PairingInstructions> pairingInstructions;
    engine::Ref<engine::Object> deviceStateWidget; ///< for who has a sensor already

    engine::RoutineHandle scanRoutine;
    bool isScanning = false;
    bool isOtherWanted = false; ///< than the last one, which was put on in vain
    std::string knownAddress; ///< of the last sensor, until it has been tried or somebody chooses
    bool needCheckConnected = false; ///< at the next step, as the attempts to connect
    bool needConnect = false;
    int needConnectRepeatTryes = 0;
    records::DeviceInfo deviceToConnect;

    BOOST_DESCRIBE_CLASS(DeviceSearchScreen, (ShellScreen), (allowDeviceTypeSelecting, OnRepeatScanClick), (),
                         (repeatButton, scanProcessInfo, sensorPicture, searchingDeviceLabel, indicatorLabel,
                          circularProgressBar, deviceSelectDialog, pairingInstructions, deviceStateWidget))
};

} // namespace ui::shell
