#pragma once

#include "devices/IDeviceHost.h"
#include "devices/IDeviceProvider.h"
#include "devices/IDeviceSignalMathSimulationControl.h"
#include "engine/core/Rounding.h"
#include "framework/InitialazableSingletonBehaviour.h"
#include "signal/EegCalibration.h"
#include "signal/IDeviceMathConfigurator.h"
#include "training/DataProvider.h"
#include "training/IDeviceSettings.h"

#include <atomic>

namespace training {

/// The sensor as screens and games see it: finding and connecting it, its state, the trained value, and the start and
/// end of a session. Main thread, unless said otherwise.
class DeviceManager : public framework::InitialazableSingletonBehaviour<DeviceManager>,
                      public signals::IDeviceMathConfigurator,
                      public signals::ISignalHost,
                      public signals::ICalibrationHost,
                      public devices::IDeviceHost,
                      public ISessionSensor {
public:
    /// What is around it. Set once, before Initialize; it must outlive the manager.
    static void SetServices(ISessionContent& content, ISessionStore& store, IDeviceSettings& settings);

    // Raised on the sensor's thread.

    engine::Event<double> OnReceivedSignalChanged;
    engine::Event<const std::vector<double>&> OnReceivedSignalPackChanged;
    engine::Event<double> OnAdditionalSignalChanged; ///< the muscles' activity, beside the trained value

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
    records::EGameDeviceType Type() const override { return SelectedDeviceType(); } ///< any thread
    devices::EDeviceConnectionState ConnectionState() const { return _device->ConnectionState(); }
    devices::EDeviceElectrodeState ElectrodeState() const { return _device->ElectrodeState(); }
    int BatteryValue() const { return _device->BatteryValue(); }
    devices::EDevicePowerState DevicePowerState() const { return _device->PowerState(); }
    devices::ESignalState SignalState() const { return deviceSignalState; }
    devices::EDeviceCalibrationState CalibrationState() const { return _device->CalibrationState(); }
    int CalibrationProgress() const { return Data().CalibrationProgress(); }
    bool NeedRecalibration() const { return _device->NeedReCalibration(); }
    bool IsConnected() const { return _device->IsConnected(); }
    bool IsElectrodeNormal() const override { return _device && _device->IsElectrodeNormal(); } ///< any thread
    bool IsSignalNormal() const { return SignalState() == devices::ESignalState::SIGNAL_QUALITY_NORMAL; }
    bool ArtifactIsActive() const override { return artifactIsActive; } ///< any thread
    bool SignalWindowFilled() const { return _device->SignalWindowFilled(); }
    double LastRawSignal() const { return currentReceivedSignal; }
    double LastAdditionalRawSignal() const { return additionalReceivedSignal; }
    double LastCalibrationSliceAvg() const { return Data().LastCalibrationAvg(); }
    double CurrentEmgTriggerValue() const { return _device->CurrentEmgElectrodeTrigger(); }
    int ChannelsFreq() const { return _device->ChannelsFreq(); }
    int DeviceFreq() const override { return _device->DeviceFreq(); }

    // A session.

    void GameStarted();
    void GameStopped();
    void SetGameNeedSendStat(bool value) { Data().SetGameNeedSendStat(value); } ///< its results may be stored
    void StartCalibration() { _device->StartCalibration(); }
    bool GameIsPlayed() const override { return _data && _data->GameIsPlayed(); } ///< any thread
    void SetTrainingModeIsActive(bool isActive) { Data().TrainingModeIsActive = isActive; }
    void SetActiveMethodologyWithGame() { Data().SetActiveMethodologyWithGame(); }
    void PushData(double timeSek, int fBottom, int fTop, int columnValue, bool deviceUsed) {
        Data().PushData(timeSek, fBottom, fTop, columnValue, deviceUsed);
    }
    void processAchieveData(const std::vector<records::AchieveState>& pack) { Data().SaveAchieveData(pack); }
    DataProvider& Data() const { return *_data; }

    // The signal without a session, for the test of a device and the individual calibration.

    void StartSignalFor(const std::vector<records::MethodType>& methods, int additionalWindowSize) override;
    void StartSignalForDeviceTest() override;
    void StopSignalForDeviceTest() override;
    bool DeviceTestEnabled() const { return deviceTestEnabled; }
    void SetDeviceTestEnabled(bool value) { deviceTestEnabled = value; }
    const std::shared_ptr<signals::EegCalibration>& EegCalibration() const { return _eegCalibration; }

    // Finding and connecting a sensor.

    void BeginScanDevice(float timeout, const std::vector<records::EDeviceType>& customDeviceFilter = {}) {
        _device->StartScanWithTimeout(timeout, customDeviceFilter);
    }
    void StopScanDevice() { _device->StopScan(); }
    std::vector<records::DeviceInfo> FoundedDevicesInfo() const { return _device->FoundedDevicesInfo(); }
    void Connect(const records::DeviceInfo& deviceInfo, bool needReConnect, std::function<void()> onEnd) {
        _device->StartConnecting(deviceInfo, needReConnect, std::move(onEnd));
    }
    void StartDisconnect(std::function<void()> onEnd) { _device->StartDisconnecting(std::move(onEnd)); }
    void DisablePreConnect() { _device->DisablePreConnect(); }
    records::DeviceInfo CurrentDeviceInfo() const { return _device->DeviceInfo(); }
    bool IsDeviceInfoForVlBlack() const { return _device->IsDeviceInfoForVlBlack(CurrentDeviceInfo()); }
    bool IsDeviceInfoForHeadband() const { return _device->IsDeviceInfoForHeadband(CurrentDeviceInfo()); }
    bool IsDeviceInfoForVl2() const { return _device->IsDeviceInfoForVl2(CurrentDeviceInfo()); }
    bool IsCurrentDeviceVLSorel() const { return _device->IsCurrentDeviceVLSorel(); }
    bool VerifyDeviceVersion() const { return _device->VerifyDeviceByFwVerAndSn(); }
    static std::string GetDeviceNameForUI(const records::DeviceInfo& info);
    void ShowConnectingToast(const records::DeviceInfo& info) const;
    void ShowVerifyDevicePopup(std::function<void()> onDone) override;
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
    devices::DeviceSimulator& Simulator() const { return _device->simulator(); }
    /// Takes the electrodes through all states of contact, one every so many seconds.
    engine::Routine FakeResistValueChangeRoutine(float stepDelay);

    // What the signal tells, from its own thread.

    void UpdateCurrentReceivedSignal(double value) override;
    void UpdateAdditionalReceivedSignal(double value) override;
    void SetSignalArtifactIsActive(bool newValue) override;
    void SetSignalQuality(devices::ESignalState newState) override;

    // What device management and the signal code ask.

    bool EegIsCalibrated() const override { return _eegCalibration->IsCalculated(); }
    void UpdateEmgTrigger() override {}
    records::EDeviceType CurrentDeviceType() const override { return CurrentDeviceInfo().Type; }
    engine::RoutineHandle StartRoutine(engine::Routine routine) override;
    std::vector<records::EGameDeviceType> AvailableDeviceTypes() const override;
    records::EGameDeviceType SelectedDeviceType() const override;
    void SetSelectedDeviceType(records::EGameDeviceType type) override;
    records::DevicesList RememberedDevices() const override;
    void SetRememberedDevices(const records::DevicesList& list) override;
    std::string UserId() const override;
    std::optional<records::Methodology> SelectedMethodology() const override;
    records::DeviceWhiteListSettings WhiteListSettings() const override;
    records::SorelWhiteList SorelWhiteList() const override;
    records::SearchBlockList SearchBlockList() const override;

    void OnFrame(float seconds) override;

protected:
    void Init() override;
    void Destroy() override;

private:
    struct Services {
        ISessionContent& content;
        ISessionStore& store;
        IDeviceSettings& settings;
    };
    static inline std::optional<Services> services;

    std::shared_ptr<DataProvider> _data;
    std::shared_ptr<signals::EegCalibration> _eegCalibration;
    std::unique_ptr<devices::IDeviceProvider> _device;
    signals::IDeviceMathConfigurator* mathConfigurator = nullptr; ///< a part of the device
    engine::RoutineHandle dataProviderRoutine;
    std::atomic<devices::ESignalState> deviceSignalState = devices::ESignalState::SIGNAL_QUALITY_NORMAL;
    std::atomic<bool> artifactIsActive = false;
    std::atomic<double> currentReceivedSignal = 0;
    std::atomic<double> additionalReceivedSignal = 0;
    bool deviceTestEnabled = false;

    BOOST_DESCRIBE_CLASS(DeviceManager, (Component), (), (), ())
};

} // namespace training
