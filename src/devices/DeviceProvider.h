#pragma once

#include "devices/DeviceBattery.h"
#include "devices/DeviceCalibrator.h"
#include "devices/DeviceChecker.h"
#include "devices/DeviceCommandExecuter.h"
#include "devices/DeviceConfigureAction.h"
#include "devices/DeviceConnection.h"
#include "devices/DeviceElectrodes.h"
#include "devices/DeviceParameterChangedAction.h"
#include "devices/DeviceRestrictions.h"
#include "devices/DeviceScanner.h"
#include "devices/DeviceSimulator.h"
#include "devices/DeviceStatus.h"
#include "devices/IDeviceChannels.h"
#include "devices/IDeviceHost.h"
#include "devices/IDeviceProvider.h"
#include "devices/LastDeviceConnector.h"

#include <atomic>
#include <mutex>

namespace devices {

/// Manages the sensor. Delegates the work to ProviderTempBase objects, which it owns and updates once per frame. They
/// access each other and shared data through this class.
class DeviceProvider : public IDeviceProvider, public engine::LifetimeTracked {
public:
    static constexpr float SCAN_TIMEOUT_DEFAULT = 10;

    DeviceProvider(IDeviceHost& manager, IPlayerValueCalibration& dataProvider,
                   std::unique_ptr<IDeviceChannels> channels, IEegCalibration& eegCalibration);
    ~DeviceProvider() override;

    DeviceSimulator& simulator() override { return *parts.simulator; }
    EDeviceConnectionState ConnectionState() const override { return parts.connection->ConnectionState(); }
    bool IsConnected() const override { return parts.connection->IsConnected(); }
    bool SensorNotNull() const override { return currentSensor() != nullptr; }
    int BatteryValue() const override { return parts.battery->BatteryValue(); }
    EDevicePowerState PowerState() const override { return parts.battery->DevicePowerState(); }
    EDeviceElectrodeState ElectrodeState() const override { return parts.electrodes->ElectrodeState(); }
    bool IsElectrodeNormal() const override { return parts.electrodes->IsElectrodeNormal(); }
    double CurrentEmgElectrodeTrigger() const override { return parts.electrodes->GetCurrentEmgElectrodeTrigger(); }
    int ChannelsFreq() const override { return parts.channels->ChannelsFreq(); }
    int DeviceFreq() const override;
    records::EDeviceSignalFilterType SignalFilterType() const override { return signalFilterType; }
    std::vector<records::DeviceInfo> FoundedDevicesInfo() const override { return parts.scanner->FoundedDeviceInfos(); }
    bool HasRejectedDevices() const override { return parts.scanner->HasRejectedSensors(); }
    records::DeviceInfo DeviceInfo() const override;
    bool UseInGameCalibration() const override { return parts.calibrator->UseInGameCalibration; }
    EDeviceCalibrationState CalibrationState() const override { return parts.calibrator->CurrentState(); }
    int CalibrationProgress() const override { return parts.calibrator->CalibrationProgress(); }
    bool NeedReCalibration() const override { return parts.calibrator->NeedReCalibration(); }
    bool SignalWindowFilled() const override { return parts.channels->GetSignalWindowFilled(); }

    void Update() override;
    void Deinit() override;

    std::optional<engine::Version> ReadFirmwareVersionForConnectedDevice() const override;
    bool StartSignal(bool withState) override;
    bool StopSignal(bool withState) override;
    void StartConnecting(const records::DeviceInfo& deviceInfo, bool needReConnect,
                         std::function<void()> onEnd) override;
    void StopConnecting() override { parts.connection->StopConnecting(); }
    void StartDisconnecting(std::function<void()> onEnd) override {
        parts.connection->StartDisconnecting(std::move(onEnd));
    }
    void DisablePreConnect() override { parts.lastConnection->DisablePreConnect(); }

    void InitChannels(const std::vector<records::MethodType>& forMethods, int additionalWindowSize) override;
    void UnsignChannels() override { parts.channels->UnsignAll(); }
    void CloseChannels() override { parts.channels->DeinitAll(); }
    void SetSignalFilter(records::EDeviceSignalFilterType type) override;
    void StartElectrodesConnectionIfCan() override { parts.electrodes->StartElectrodesConnectionIfCan(true); }
    void StopElectrodesConnection() override { parts.electrodes->StopElectrodesConnection(true); }
    void SetEmgSignalElectrodesTrigger(double value) override {
        parts.electrodes->SetEmgSignalElectrodesTrigger(value);
    }
    void UpdateEmgSignalElectrodesTrigger() override { parts.electrodes->UpdateEmgTrigger(); }
    void OnArtifactChangedReceived(bool isArtifact) override {
        parts.electrodes->OnArtifactChangedReceived(isArtifact);
    }

    void StartScanWithTimeout(float timeout, const std::vector<records::EDeviceType>& customFilter = {}) override;
    void StopScan() override { parts.scanner->Stop(); }
    void RemoveDeviceToAppState(DeviceToAppState state) override { deviceToAppStates.Remove(state); }
    void StopCheckingDevice() override { parts.checker->StopCheckingDevice(); }

    bool IsDeviceInfoForVlBlack(const records::DeviceInfo& info) const override;
    bool IsDeviceInfoForHeadband(const records::DeviceInfo& info) const override;
    bool IsDeviceInfoForVl2(const records::DeviceInfo& info) const override;
    bool IsCurrentDeviceVLSorel() const override { return parts.checker->IsCurrentDeviceVLSorel(); }
    bool IsCurrentDeviceMtNext() const override { return parts.checker->IsCurrentDeviceMtNext(); }
    bool VerifyDeviceByFwVerAndSn() const override { return parts.checker->VerifyConnectedFwVerAndSn(); }

    void StartCalibration() override { parts.calibrator->StartCalibration(); }
    void ResetReCalibration() override { parts.calibrator->ResetReCalibration(); }

    // These functions return the objects to which this class delegates the work.

    DeviceRestrictions& restrictions() { return *parts.restrictions; }
    DeviceStatus& status() { return *parts.status; }
    LastDeviceConnector& lastConnection() { return *parts.lastConnection; }
    DeviceConnection& connection() { return *parts.connection; }
    DeviceScanner& scanner() { return *parts.scanner; }
    DeviceChecker& checker() { return *parts.checker; }
    DeviceBattery& battery() { return *parts.battery; }
    DeviceCommandExecuter& commandExecuter() { return *parts.commandExecuter; }
    DeviceCalibrator& calibrator() { return *parts.calibrator; }
    IDeviceChannels& channels() { return *parts.channels; }
    std::shared_ptr<IDeviceChannels> SharedChannels() { return parts.channels; }
    DeviceElectrodes& electrodes() { return *parts.electrodes; }
    DeviceParameterChangedAction& parameterChangedAction() { return *parts.parameterChangedAction; }

    // These functions give access to the application. Use the returned objects only on the main thread, unless
    // their interfaces allow other threads.

    IDeviceHost& manager() const { return host; }
    IPlayerValueCalibration& dataProvider() const { return session; }

    // These functions are callable from any thread.

    DeviceToAppStateList& deviceToAppStateList() { return deviceToAppStates; }
    /// Returns the current sensor, even if it is out of range, or null if there is none.
    SensorPtr currentSensor() const { return parts.connection->LastConnected(); }
    records::EGameDeviceType selectedDeviceType() const { return host.Settings().SelectedDeviceType(); }
    bool inGame() const { return host.GameIsPlayed(); }
    /// Returns the mains filter that the application has to apply, or NONE if the sensor itself filters the signal.
    records::EDeviceSignalFilterType GetProgramSignalFilterType() const;
    /// Starts or stops the signal. If `withState` is true, also sets whether the signal starts again after a
    /// reconnection. Returns false if the sensor isn't in range.
    bool SwitchSignal(bool on, bool withState);

    // Only for DeviceConfigureAction and classes derived from ProviderTempBase. Main thread only.

    std::vector<records::EGameDeviceType> availableDeviceTypes() const {
        return host.Settings().AvailableDeviceTypes();
    }
    std::vector<records::EGameDeviceType> GetMethodDevices() const;
    std::vector<device_sdk::SensorFamily> selectedDeviceFilter() const;
    void SetDeviceInfo(const records::DeviceInfo& deviceInfo);
    void ResetDeviceInfo() { SetDeviceInfo({}); }
    void StartResist();
    void StopResist();
    void SignSensorStateChanged();
    void UnsignSensorStateChanged();
    /// Disconnects the sensor as if it had gone out of range, and then tries to reconnect it.
    void ForceStopDeviceConnection();
    void ShowVerifyDialogIfNeed();

    using OnConfigured = DeviceConfigureAction::OnResult;
    void StartSetupDevice(const SensorPtr& sensor, OnConfigured onResult);
    void SetMiotraElectrodesSource(const SensorPtr& sensor, device_sdk::SensorExternalSwitchInput value,
                                   OnConfigured onDone);
    void CancelSetupActions();
    bool setupDeviceInProcess() const { return CheckConfiguratorBusy(setupDeviceAction); }
    bool setupElectrodesInProcess() const { return CheckConfiguratorBusy(setupElectrodesAction); }
    bool setupFiltersInProcess() const { return CheckConfiguratorBusy(setupFiltersAction); }
    static bool CheckConfiguratorBusy(const DeviceConfigureAction::Ptr& actor);
    device_sdk::SensorExternalSwitchInput GetNeededMiotraElectrodesSource() const;
    static device_sdk::SensorExternalSwitchInput GetExtSwitchInput(int devConfigurateId);

    /// Wraps an action so that it does nothing after Deinit().
    std::function<void()> SkipAfterDeinit(std::function<void()> action) const;
    /// Makes Deinit() wait until the returned pointer is released. Call this before starting a job on a worker thread.
    std::shared_ptr<void> RegisterJob();

private:
    struct SensorStateForwarder;

    struct Parts {
        std::shared_ptr<DeviceRestrictions> restrictions = std::make_shared<DeviceRestrictions>();
        std::shared_ptr<DeviceStatus> status = std::make_shared<DeviceStatus>();
        std::shared_ptr<LastDeviceConnector> lastConnection = std::make_shared<LastDeviceConnector>();
        std::shared_ptr<DeviceConnection> connection;
        std::shared_ptr<DeviceScanner> scanner;
        std::shared_ptr<DeviceChecker> checker;
        std::shared_ptr<DeviceBattery> battery = std::make_shared<DeviceBattery>();
        std::shared_ptr<DeviceCommandExecuter> commandExecuter = std::make_shared<DeviceCommandExecuter>();
        std::shared_ptr<DeviceCalibrator> calibrator;
        std::shared_ptr<IDeviceChannels> channels;
        std::shared_ptr<DeviceElectrodes> electrodes = std::make_shared<DeviceElectrodes>();
        std::shared_ptr<DeviceParameterChangedAction> parameterChangedAction =
            std::make_shared<DeviceParameterChangedAction>();
        std::shared_ptr<DeviceSimulator> simulator = std::make_shared<DeviceSimulator>();
    };

    void UpdateEDeviceSelectionForConnection(records::EDeviceType devType);
    void StartAction(DeviceConfigureAction::Ptr& slot, DeviceConfigureAction::Ptr action,
                     std::function<void(DeviceConfigureAction::EResult)> onResult);
    static void CancelIfRunning(const DeviceConfigureAction::Ptr& slot, const std::string& sender);
    static DeviceConfigureAction::Filters GetMiotraFilters(const SensorPtr& sensor);
    static void AddFilterIfCan(const device_sdk::IMiotraSensorBase& sensor, DeviceConfigureAction::Filters& filters,
                               device_sdk::SensorFilter filter);
    bool IsCurrentSensorNeedProgramFilter() const;
    void CheckSignalStartedLogs(const SensorPtr& sensor, const std::string& sender);
    bool CheckStatusLogs(const std::string& source);
    void WaitForJobs();

    IDeviceHost& host;
    IPlayerValueCalibration& session;
    DeviceToAppStateList deviceToAppStates;
    mutable std::mutex deviceInfoMutex;
    records::DeviceInfo currentDeviceInfo;
    std::atomic<records::EDeviceSignalFilterType> signalFilterType = records::EDeviceSignalFilterType::NONE;
    DeviceConfigureAction::Ptr setupDeviceAction;
    DeviceConfigureAction::Ptr setupElectrodesAction;
    DeviceConfigureAction::Ptr setupFiltersAction;
    std::shared_ptr<SensorStateForwarder> sensorStateForwarder;
    std::shared_ptr<std::atomic<int>> runningJobCount = std::make_shared<std::atomic<int>>(0);
    std::shared_ptr<SensorAccess> access;
    bool isDeinited = false;
    const Parts parts;
};

} // namespace devices
