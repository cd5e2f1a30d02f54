#pragma once

#include "devices/IDeviceSignalMathSimulationControl.h"
#include "engine/core/Rounding.h"
#include "framework/ApplicationSignals.h"
#include "framework/InitialazableSingletonBehaviour.h"
#include "training/DeviceHost.h"

namespace training {

/// The sensor as screens and games see it: finding and connecting it, its state, the trained value, and the start and
/// end of a session. Main thread, unless said otherwise.
class DeviceManager : public framework::InitialazableSingletonBehaviour<DeviceManager>,
                      public signals::IDeviceMathConfigurator,
                      public SignalEvents {
public:
    /// What is around it. Set once, before Initialize; it must outlive the manager.
    static void SetServices(ISessionContent& content, ISessionStore& store, IDeviceSettings& settings);

    // What a game reads. The frame lies on the scale of 0 to 100.

    int ReadValue() const { return engine::Truncate(ReadValueF() * 100); } ///< 0..100
    float ReadValueF() const { return Data().CurrentClampedColumnValue(); } ///< 0..1
    float ReadUnclampedValue() const { return float(Data().CurrentRawColumnValue()); }
    records::EFrameZoneType ReadColorGroup() const { return Data().ReadColorGroup(); }
    Frame ReadCurrentFrame() const { return ReadFrame(CurrentGameTime ? CurrentGameTime() : 0); }
    Frame ReadFrame(double forTimeSec) const { return Data().ReadFrame(forTimeSec); }
    int ReadBottom(double forTimeSec) const { return ReadFrame(forTimeSec).bottom; }
    int ReadTop(double forTimeSec) const { return ReadFrame(forTimeSec).top; }
    Frame ReadFrameCalibration() const { return Data().ReadFrameCalibration(); }
    std::function<double()> CurrentGameTime; ///< seconds; the running game answers

    // The sensor's state.

    int Id() const { return 0; }
    records::EGameDeviceType Type() const { return host->Type(); } ///< the line that the user chose; any thread
    devices::EDeviceConnectionState ConnectionState() const { return Device().ConnectionState(); }
    devices::EDeviceElectrodeState ElectrodeState() const { return Device().ElectrodeState(); }
    int BatteryValue() const { return Device().BatteryValue(); }
    devices::EDevicePowerState DevicePowerState() const { return Device().PowerState(); }
    devices::ESignalState SignalState() const { return host->SignalState(); }
    devices::EDeviceCalibrationState CalibrationState() const { return Device().CalibrationState(); }
    int CalibrationProgress() const { return Data().CalibrationProgress(); }
    bool NeedRecalibration() const { return Device().NeedReCalibration(); }
    bool IsConnected() const { return Device().IsConnected(); }
    bool IsElectrodeNormal() const { return host->IsElectrodeNormal(); } ///< any thread
    bool IsSignalNormal() const { return SignalState() == devices::ESignalState::SIGNAL_QUALITY_NORMAL; }
    bool ArtifactIsActive() const { return host->ArtifactIsActive(); } ///< any thread
    bool SignalWindowFilled() const { return Device().SignalWindowFilled(); }
    double LastRawSignal() const { return host->LastRawSignal(); }
    double LastAdditionalRawSignal() const { return host->LastAdditionalRawSignal(); }
    double LastCalibrationSliceAvg() const { return Data().LastCalibrationAvg(); }
    double CurrentEmgTriggerValue() const { return Device().CurrentEmgElectrodeTrigger(); }
    int ChannelsFreq() const { return Device().ChannelsFreq(); }
    int DeviceFreq() const { return Device().DeviceFreq(); }

    // A session.

    void GameStarted();
    void GameStopped();
    void SetGameNeedSendStat(bool value) { Data().SetGameNeedSendStat(value); } ///< its results may be stored
    void StartCalibration() { Device().StartCalibration(); }
    /// While the person attends to something else, nothing is measured. After more than a breath it begins anew.
    void HoldCalibration(bool on) {
        if (!Data().HoldCalibration(on))
            StartCalibration();
    }
    bool GameIsPlayed() const { return host->GameIsPlayed(); } ///< any thread
    void SetTrainingModeIsActive(bool isActive) { Data().TrainingModeIsActive = isActive; }
    void SetActiveMethodologyWithGame() { Data().SetActiveMethodologyWithGame(); }
    /// Of the session's method; false while there is none.
    bool TrainsFocus() const { return Data().ActiveMethodology().value_or(records::Methodology()).TrainsFocus(); }
    void PushData(double timeSek, int fBottom, int fTop, int columnValue, bool deviceUsed) {
        Data().PushData(timeSek, fBottom, fTop, columnValue, deviceUsed);
    }
    void processAchieveData(const std::vector<records::AchieveState>& pack) { Data().SaveAchieveData(pack); }
    DataProvider& Data() const { return host->Data(); }

    // The signal without a session, for the test of a device and the individual calibration.

    void StartSignalFor(const std::vector<records::MethodType>& methods, int additionalWindowSize) {
        host->StartSignalFor(methods, additionalWindowSize);
    }
    void StartSignalForDeviceTest() { host->StartSignalForDeviceTest(); }
    void StopSignalForDeviceTest() { host->StopSignalForDeviceTest(); }
    bool DeviceTestEnabled() const { return deviceTestEnabled; }
    void SetDeviceTestEnabled(bool value) { deviceTestEnabled = value; }
    const std::shared_ptr<signals::EegCalibration>& EegCalibration() const { return host->EegCalibration(); }

    // Finding and connecting a sensor.

    std::vector<records::EGameDeviceType> AvailableDeviceTypes() const { return host->AvailableDeviceTypes(); }
    void BeginScanDevice(float timeout, const std::vector<records::EDeviceType>& customDeviceFilter = {}) {
        Device().StartScanWithTimeout(timeout, customDeviceFilter);
    }
    void StopScanDevice() { Device().StopScan(); }
    std::vector<records::DeviceInfo> FoundedDevicesInfo() const { return Device().FoundedDevicesInfo(); }
    bool HasRefusedDevices() const { return Device().HasRefusedDevices(); }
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
    /// Whether the phone's music is at least so loud, 0..1. What can't be read is loud enough.
    bool CheckMusic(float passPercent) const;

    // What the phone must allow. Each of the questions tells the user what is missing, and asks for it.

    bool NeedLocationForDevices() const;
    bool NeedBluetoothPermission() const { return true; }
    bool HasLocationPermWithToastAndRequireIfNeed();
    bool HasBluetoothPermWithToastAndRequireIfNeed();
    bool AllEnabledWithToastAndRequireIfNeed();
    void RequireLocationPermissionWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);
    void EnableLocationWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);
    void RequireBluetoothPermission();
    void EnableBluetoothIfNeed();

    // The filter against the hum of the mains.

    records::EDeviceSignalFilterType GetDeviceFilterType() const;
    void SetDeviceFilterType(records::EDeviceSignalFilterType type);
    void SwitchDeviceFilterTypeBy50_60();
    void SetDefaultDeviceFilterType() { SetDeviceFilterType(records::EDeviceSignalFilterType::NONE); }

    // Remote settings.

    void ResetMathConfigOverrides() override;
    void SetMathConfigOverrides(const records::MathConfigOverrides& value) override;

    /// For the developers' panels.
    devices::DeviceSimulator& Simulator() const { return Device().simulator(); }
    /// Takes the electrodes through all states of contact, one every so many seconds.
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
