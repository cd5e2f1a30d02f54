#pragma once

#include "engine/core/Rounding.h"
#include "framework/ApplicationSignals.h"
#include "framework/InitialazableSingletonBehaviour.h"
#include "training/DeviceHost.h"

namespace training {

/// Gives screens and games access to the sensor, and to the player's value, a number from 0 to 100 that is calculated
/// from the sensor's signal. Also starts and ends training sessions. Main thread only, unless noted.
class DeviceManager : public framework::InitialazableSingletonBehaviour<DeviceManager>,
                      public signals::IDeviceMathConfigurator,
                      public SignalEvents {
public:
    /// Sets the services that the manager uses. Call this once, before Initialize(). The services must outlive the
    /// manager.
    static void SetServices(ISessionContent& content, ISessionStore& store, devices::IDeviceSettings& settings);

    // These functions return the player's value and the target frame (the range that this value must reach, on a scale
    // of 0 to 100).

    int ReadValue() const { return engine::Truncate(ReadValueF() * 100); } ///< player's value, 0..100
    float ReadValueF() const { return Data().CurrentClampedColumnValue(); } ///< player's value, 0..1
    float ReadUnclampedValue() const { return float(Data().CurrentRawColumnValue()); }
    records::EFrameZoneType ReadColorGroup() const { return Data().ReadColorGroup(); }
    Frame ReadCurrentFrame() const { return ReadFrame(CurrentGameTime ? CurrentGameTime() : 0); }
    Frame ReadFrame(double forTimeSec) const { return Data().ReadFrame(forTimeSec); }
    int ReadBottom(double forTimeSec) const { return ReadFrame(forTimeSec).bottom; }
    int ReadTop(double forTimeSec) const { return ReadFrame(forTimeSec).top; }
    Frame ReadFrameCalibration() const { return Data().ReadFrameCalibration(); }
    std::function<double()> CurrentGameTime; ///< returns the game time in seconds; set by the running game

    // These functions return the state of the sensor and its signal.

    int Id() const { return 0; }
    /// Returns the device type that the user has selected. Can be called on any thread.
    records::EGameDeviceType Type() const { return host->Type(); }
    devices::EDeviceConnectionState ConnectionState() const { return Device().ConnectionState(); }
    devices::EDeviceElectrodeState ElectrodeState() const { return Device().ElectrodeState(); }
    int BatteryValue() const { return Device().BatteryValue(); }
    devices::EDevicePowerState DevicePowerState() const { return Device().PowerState(); }
    devices::ESignalState SignalState() const { return host->SignalState(); }
    devices::EDeviceCalibrationState CalibrationState() const { return Device().CalibrationState(); }
    int CalibrationProgress() const { return Data().CalibrationProgress(); }
    bool NeedRecalibration() const { return Device().NeedReCalibration(); }
    bool IsConnected() const { return Device().IsConnected(); }
    bool IsElectrodeNormal() const { return host->IsElectrodeNormal(); } ///< can be called on any thread
    bool IsSignalNormal() const { return SignalState() == devices::ESignalState::SIGNAL_QUALITY_NORMAL; }
    bool ArtifactIsActive() const { return host->ArtifactIsActive(); } ///< can be called on any thread
    bool SignalWindowFilled() const { return Device().SignalWindowFilled(); }
    double LastRawSignal() const { return host->LastRawSignal(); }
    double LastAdditionalRawSignal() const { return host->LastAdditionalRawSignal(); } ///< muscle activity
    double LastCalibrationSliceAvg() const { return Data().LastCalibrationAvg(); }
    double CurrentEmgTriggerValue() const { return Device().CurrentEmgElectrodeTrigger(); }
    int ChannelsFreq() const { return Device().ChannelsFreq(); }
    int DeviceFreq() const { return Device().DeviceFreq(); }

    // These functions control the current session.

    void GameStarted();
    void GameStopped();
    /// Sets whether the session's results are stored when the game stops.
    void SetGameNeedSendStat(bool value) { Data().SetGameNeedSendStat(value); }
    void StartCalibration() { Device().StartCalibration(); }
    /// After a pause, an interrupted calibration starts again from the beginning.
    void SetCalibrationPaused(bool paused) {
        if (!Data().SetCalibrationPaused(paused))
            StartCalibration();
    }
    bool GameIsPlayed() const { return host->GameIsPlayed(); } ///< can be called on any thread
    void SetTrainingModeIsActive(bool isActive) { Data().TrainingModeIsActive = isActive; }
    void SetActiveMethodologyWithGame() { Data().SetActiveMethodologyWithGame(); }
    /// Returns true if concentrating raises the player's value in this session.
    bool TrainsFocus() const { return Data().ActiveMethodology().value_or(records::Methodology()).TrainsFocus(); }
    void PushData(double timeSek, int fBottom, int fTop, int columnValue, bool deviceUsed) {
        Data().PushData(timeSek, fBottom, fTop, columnValue, deviceUsed);
    }
    void processAchieveData(const std::vector<records::AchieveState>& pack) { Data().SaveAchieveData(pack); }
    DataProvider& Data() const { return host->Data(); }

    // These functions use the sensor's signal outside of a session, for sensor tests and the EEG calibration.

    void StartSignalFor(const std::vector<records::MethodType>& methods, int additionalWindowSize) {
        host->StartSignalFor(methods, additionalWindowSize);
    }
    void StartSignalForDeviceTest() { host->StartSignalForDeviceTest(); }
    void StopSignalForDeviceTest() { host->StopSignalForDeviceTest(); }
    bool DeviceTestEnabled() const { return deviceTestEnabled; }
    void SetDeviceTestEnabled(bool value) { deviceTestEnabled = value; }
    const std::shared_ptr<signals::EegCalibration>& EegCalibration() const { return host->EegCalibration(); }

    // These functions are used to find, identify, connect and disconnect sensors.

    std::vector<records::EGameDeviceType> AvailableDeviceTypes() const {
        return services->settings.AvailableDeviceTypes();
    }
    void BeginScanDevice(float timeout, const std::vector<records::EDeviceType>& customDeviceFilter = {}) {
        Device().StartScanWithTimeout(timeout, customDeviceFilter);
    }
    void StopScanDevice() { Device().StopScan(); }
    std::vector<records::DeviceInfo> FoundedDevicesInfo() const { return Device().FoundedDevicesInfo(); }
    bool HasRejectedDevices() const { return Device().HasRejectedDevices(); }
    void Connect(const records::DeviceInfo& deviceInfo, bool needReConnect, std::function<void()> onEnd) {
        Device().StartConnecting(deviceInfo, needReConnect, std::move(onEnd));
    }
    void StartDisconnect(std::function<void()> onEnd) { Device().StartDisconnecting(std::move(onEnd)); }
    void DisablePreConnect() { Device().DisablePreConnect(); }
    records::DeviceInfo CurrentDeviceInfo() const { return Device().DeviceInfo(); }
    bool IsDeviceInfoForVlBlack() const { return Device().IsDeviceInfoForVlBlack(CurrentDeviceInfo()); }
    bool IsDeviceInfoForHeadband() const { return Device().IsDeviceInfoForHeadband(CurrentDeviceInfo()); }
    bool IsDeviceInfoForVl2() const { return Device().IsDeviceInfoForVl2(CurrentDeviceInfo()); }
    bool IsCurrentDeviceVLSorel() const { return Device().IsCurrentDeviceVLSorel(); }
    bool VerifyDeviceVersion() const { return Device().VerifyDeviceByFwVerAndSn(); }
    static std::string GetDeviceNameForUI(const records::DeviceInfo& info);
    void ShowConnectingToast(const records::DeviceInfo& info) const;
    void ShowVerifyDevicePopup(std::function<void()> onDone) { host->ShowVerifyDevicePopup(std::move(onDone)); }
    /// Returns true if the phone's music volume is at least `passPercent`, from 0 to 1.
    bool CheckMusic(float passPercent) const;

    // These functions check and request permissions and system settings. Those ending in RequireIfNeed also show the
    // user what is missing.

    bool NeedLocationForDevices() const;
    bool NeedBluetoothPermission() const { return true; }
    bool HasLocationPermWithToastAndRequireIfNeed();
    bool HasBluetoothPermWithToastAndRequireIfNeed();
    bool AllEnabledWithToastAndRequireIfNeed();
    void RequireLocationPermissionWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);
    void EnableLocationWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);
    void RequireBluetoothPermission();
    void EnableBluetoothIfNeed();

    // These functions select the filter that removes mains hum.

    records::EDeviceSignalFilterType GetDeviceFilterType() const;
    void SetDeviceFilterType(records::EDeviceSignalFilterType type);
    void SwitchDeviceFilterTypeBy50_60();
    void SetDefaultDeviceFilterType() { SetDeviceFilterType(records::EDeviceSignalFilterType::NONE); }

    // Implementation of IDeviceMathConfigurator, which changes the signal processing settings.

    void ResetMathConfigOverrides() override;
    void SetMathConfigOverrides(const records::MathConfigOverrides& value) override;

    /// Returns the object that controls the simulated sensors.
    devices::DeviceSimulator& Simulator() const { return Device().simulator(); }
    /// Simulates all contact states of the electrodes, one after another, for `stepDelay` seconds each.
    engine::Routine FakeResistValueChangeRoutine(float stepDelay);

    void OnFrame(float seconds) override;

protected:
    void Init() override;
    void Destroy() override;

private:
    void OnAppPause(framework::AppStatus status);
    devices::IDeviceProvider& Device() const { return host->Device(); }

    static inline std::optional<DeviceHost::Services> services;

    std::unique_ptr<DeviceHost> host;
    engine::RoutineHandle dataProviderRoutine;
    bool deviceTestEnabled = false;

    BOOST_DESCRIBE_CLASS(DeviceManager, (Component), (), (), ())
};

} // namespace training
