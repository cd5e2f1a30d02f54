#pragma once

#include "devices/DeviceStates.h"
#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/sensors/pairing/PairingInstructions.h"
#include "ui/shell/sensors/search/CircularProgressBar.h"
#include "ui/shell/sensors/search/DeviceSelectDialog.h"

namespace ui::shell {

/// Searches for sensors, lets the user select one, and connects it. If the last used sensor is found, connects it
/// without asking. Disconnects the current sensor first.
class DeviceSearchScreen : public ShellScreen {
public:
    static constexpr int NEED_CONNECT_REPEAT_TRYES = 2; ///< number of retries after the first connection attempt
    static constexpr float scanTime = 10; ///< duration of a search in seconds

    bool allowDeviceTypeSelecting = false; ///< if true, asks for the headband's model before the search

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnFixedStep(float) override;
    void OnDisabled() override;

    // Called when the user clicks the button that repeats the search.

    void OnRepeatScanClick();

protected:
    void OnBackPressed() override;

private:
    void StartScan();
    void StopScan();
    void SaveDeviceOnceConnected();
    void OnConnectionAfterLeaving(devices::EDeviceConnectionState);
    engine::Callback<devices::EDeviceConnectionState> SaveAfterLeavingCallback();
    engine::Routine BeginScanRoutine();
    void BeginScan(bool forAllKinds);
    /// Starts a search for all headband models, not only for the model that the user selected or used last.
    void ScanForAllTypes() { BeginScan(true); }
    void ConnectKnownDeviceIfFound();
    void OnScanComplete();
    bool ShowErrorIfSwitchedOff();
    void ScanSuccess();
    void ScanFailed(const char* reasonKey, const char* shortKey);
    void ShowSearchState(const char* textKey, bool isSearching);

    void OnFoundedDeviceSelected(records::DeviceInfo info);
    void Choose(const records::DeviceInfo& info);
    void DelayedConnectDevice();
    void ConnectDevice();
    void OnDeviceStateChanged(devices::EDeviceConnectionState) { needCheckConnected = true; }
    void HandleConnectionChange();
    void OnDeviceConnected();
    void Leave();
    void OnDeviceUnsupported();
    void OnDeviceVerifyFailed();
    void OnDeviceConnectionTryFailed();

    engine::Ref<engine::Object> repeatButton, scanProcessInfo, sensorPicture;
    engine::Ref<widgets::Label> searchingDeviceLabel, indicatorLabel;
    engine::Ref<CircularProgressBar> circularProgressBar;
    engine::Ref<DeviceSelectDialog> deviceSelectDialog;
    engine::Ref<PairingInstructions> pairingInstructions;
    /// Visible if the application remembers a sensor from an earlier connection.
    engine::Ref<engine::Object> deviceStateWidget;

    engine::RoutineHandle scanRoutine;
    bool isScanning = false;
    /// True if the user came from the preparation screen, by clicking its link to search for a different sensor.
    bool isOtherDeviceWanted = false;
    /// Address of the last used sensor, which is connected automatically if the search finds it. Cleared if the
    /// connection fails or the user selects a sensor.
    std::string autoConnectAddress;
    bool needCheckConnected = false; ///< if true, the next fixed step checks the connection
    bool needConnect = false;
    int needConnectRepeatTryes = 0;
    records::DeviceInfo deviceToConnect;

    BOOST_DESCRIBE_CLASS(DeviceSearchScreen, (ShellScreen), (allowDeviceTypeSelecting, OnRepeatScanClick), (),
                         (repeatButton, scanProcessInfo, sensorPicture, searchingDeviceLabel, indicatorLabel,
                          circularProgressBar, deviceSelectDialog, pairingInstructions, deviceStateWidget))
};

} // namespace ui::shell
