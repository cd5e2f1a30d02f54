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

/// Device management: thirteen parts that each do one job, driven once a frame. The parts reach each other, and what
/// they share, through this.
class DeviceProvider : public IDeviceProvider, public engine::Tracked {
public:
    static constexpr float SCAN_TIMEOUT_DEFAULT = 10;

    DeviceProvider(IDeviceHost& manager, ISessionData& dataProvider, std::unique_ptr<IDeviceChannels> channels,
                   IEegCalibration& eegCalibration);
    ~DeviceProvider() override;

    DeviceSimulator& simulator() override { return *_simulator; }
    EDeviceConnectionState ConnectionState() const override { return _connection->ConnectionState(); }
    bool IsConnected() const override { return _connection->IsConnected(); }
    bool SensorNotNull() const override { return currentSensor() != nullptr; }
    int BatteryValue() const override { return _battery->BatteryValue(); }
    EDevicePowerState PowerState() const override { return _battery->DevicePowerState(); }
    EDeviceElectrodeState ElectrodeState() const override { return _electrodes->ElectrodeState(); }
    bool IsElectrodeNormal() const override { return _electrodes->IsElectrodeNormal(); }
    double CurrentEmgElectrodeTrigger() const override { return _electrodes->GetCurrentEmgElectrodeTrigger(); }
    int ChannelsFreq() const override { return _channels->ChannelsFreq(); }
    int DeviceFreq() const override;
    records::EDeviceSignalFilterType SignalFilterType() const override { return signalFilterType; }
    std::vector<records::DeviceInfo> FoundedDevicesInfo() const override { return _scanner->FoundedDeviceInfos(); }
    records::DeviceInfo DeviceInfo() const override;
    bool UseInGameCalibration() const override { return _calibrator->UseInGameCalibration; }
    EDeviceCalibrationState CalibrationState() const override { return _calibrator->CurrentState(); }
    int CalibrationProgress() const override { return _calibrator->CalibrationProgress(); }
    bool NeedReCalibration() const override { return _calibrator->NeedReCalibration(); }
    bool SignalWindowFilled() const override { return _channels->GetSignalWindowFilled(); }

    void Update() override;
    void Deinit() override;

    std::optional<engine::Version> ReadFirmwareVersionForConnectedDevice() const override;
    bool StartSignal(bool withState) override;
    bool StopSignal(bool withState) override;
    void StartConnecting(const records::DeviceInfo& deviceInfo, bool needReConnect,
                         std::function<void()> onEnd) override;
    void StopConnecting() override { _connection->StopConnecting(); }
    void StartDisconnecting(std::function<void()> onEnd) override { _connection->StartDisconnecting(std::move(onEnd)); }
    void DisablePreConnect() override { _lastConnection->DisablePreConnect(); }

    void InitChannels(const std::vector<records::MethodType>& forMethods, int additionalWindowSize) override;
    void UnsignChannels() override { _channels->UnsignAll(); }
    void CloseChannels() override { _channels->CloseAll(); }
    void SetSignalFilter(records::EDeviceSignalFilterType type) override;
    void StartElectrodesConnectionIfCan() override { _electrodes->StartElectrodesConnectionIfCan(true); }
    void StopElectrodesConnection() override { _electrodes->StopElectrodesConnection(true); }
    void SetEmgSignalElectrodesTrigger(double value) override { _electrodes->SetEmgSignalElectrodesTrigger(value); }
    void UpdateEmgSignalElectrodesTrigger() override { _electrodes->UpdateEmgTrigger(); }
    void OnArtifactChangedReceived(bool isArtifact) override { _electrodes->OnArtifactChangedReceived(isArtifact); }

    void StartScanWithTimeout(float timeout, const std::vector<records::EDeviceType>& customFilter = {}) override;
    void StopScan() override { _scanner->Stop(); }
    void RemoveDeviceToAppState(DeviceToAppState state) override { _deviceToAppStateList.Remove(state); }
    void StopCheckingDevice() override { _checker->StopCheckingDevice(); }

    bool IsDeviceInfoForVlBlack(const records::DeviceInfo& info) const override;
    bool IsDeviceInfoForHeadband(const records::DeviceInfo& info) const override;
    bool IsDeviceInfoForVl2(const records::DeviceInfo& info) const override;
    bool IsCurrentDeviceVLSorel() const override { return _checker->IsCurrentDeviceVLSorel(); }
    bool IsCurrentDeviceMtNext() const override { return _checker->IsCurrentDeviceMtNext(); }
    bool VerifyDeviceByFwVerAndSn() const override { return _checker->VerifyConnectedFwVerAndSn(); }

    void StartCalibration() override { _calibrator->StartCalibration(); }
    void ResetReCalibration() override { _calibrator->ResetReCalibration(); }

    // The parts.

    DeviceRestrictions& restrictions() { return *_restrictions; }
    DeviceStatus& status() { return *_status; }
    LastDeviceConnector& lastConnection() { return *_lastConnection; }
    DeviceConnection& connection() { return *_connection; }
    DeviceScanner& scanner() { return *_scanner; }
    DeviceChecker& checker() { return *_checker; }
    DeviceBattery& battery() { return *_battery; }
    DeviceCommandExecuter& commandExecuter() { return *_commandExecuter; }
    DeviceCalibrator& calibrator() { return *_calibrator; }
    IDeviceChannels& channels() { return *_channels; }
    std::shared_ptr<IDeviceChannels> SharedChannels() { return _channels; }
    DeviceElectrodes& electrodes() { return *_electrodes; }
    DeviceParameterChangedAction& parameterChangedAction() { return *_parameterChangedAction; }

    // What they share, from any thread.

    IDeviceHost& manager() const { return _manager; }
    ISessionData& dataProvider() const { return _dataProvider; }
    DeviceToAppStateList& deviceToAppStateList() { return _deviceToAppStateList; }
    SensorPtr currentSensor() const { return _connection->LastConnected(); } ///< in range or not; may be none
    records::EGameDeviceType selectedDeviceType() const { return _manager.SelectedDeviceType(); }
    bool inGame() const { return _manager.GameIsPlayed(); }
    /// The mains filter that has to run in the application, because the sensor does not filter by itself.
    records::EDeviceSignalFilterType GetProgramSignalFilterType() const;
    /// Starts or stops the signal; false when the sensor is not in range.
    bool SwitchSignal(bool on, bool withState);

    // For the parts, on the main thread.

    std::vector<records::EGameDeviceType> availableDeviceTypes() const { return _manager.AvailableDeviceTypes(); }
    std::vector<records::EGameDeviceType> GetMethodDevices() const;
    std::vector<device_sdk::SensorFamily> selectedDeviceFilter() const;
    void SetDeviceInfo(const records::DeviceInfo& deviceInfo);
    void ResetDeviceInfo() { SetDeviceInfo({}); }
    void StartResist();
    void StopResist();
    void SignSensorStateChanged();
    void UnsignSensorStateChanged();
    void ForceStopDeviceConnection(); ///< as if the sensor had left the range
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

    /// The action, as long as device management has not been torn down.
    std::function<void()> WhileAlive(std::function<void()> action) const;
    /// Tear-down waits for whoever holds the result.
    std::shared_ptr<void> CountJob();

private:
    struct SensorStateWatch;

    void UpdateEDeviceSelectionForConnection(records::EDeviceType devType);
    void ReplaceAction(DeviceConfigureAction::Ptr& slot, DeviceConfigureAction::Ptr action,
                       std::function<void(DeviceConfigureAction::EResult)> onResult);
    static void CancelBusy(const DeviceConfigureAction::Ptr& slot, const std::string& sender);
    static DeviceConfigureAction::Filters GetMiotraFilters(const SensorPtr& sensor);
    static void AddFilterIfCan(const device_sdk::IMiotraSensorBase& sensor, DeviceConfigureAction::Filters& filters,
                               device_sdk::SensorFilter filter);
    bool IsCurrentSensorNeedProgramFilter() const;
    void CheckSignalStartedLogs(const SensorPtr& sensor, const std::string& sender);
    bool CheckStatusLogs(const std::string& source);
    void WaitForJobs();

    IDeviceHost& _manager;
    ISessionData& _dataProvider;
    DeviceToAppStateList _deviceToAppStateList;
    mutable std::mutex deviceInfoMutex;
    records::DeviceInfo _deviceInfo;
    std::atomic<records::EDeviceSignalFilterType> signalFilterType = records::EDeviceSignalFilterType::NONE;
    DeviceConfigureAction::Ptr setupDeviceAction;
    DeviceConfigureAction::Ptr setupElectrodesAction;
    DeviceConfigureAction::Ptr setupFiltersAction;
    std::shared_ptr<SensorStateWatch> sensorStateWatch;
    std::shared_ptr<std::atomic<int>> runningJobs = std::make_shared<std::atomic<int>>(0);
    std::shared_ptr<SensorAccess> access;
    bool isDeinited = false;

    std::shared_ptr<DeviceRestrictions> _restrictions;
    std::shared_ptr<DeviceStatus> _status;
    std::shared_ptr<LastDeviceConnector> _lastConnection;
    std::shared_ptr<DeviceConnection> _connection;
    std::shared_ptr<DeviceScanner> _scanner;
    std::shared_ptr<DeviceChecker> _checker;
    std::shared_ptr<DeviceBattery> _battery;
    std::shared_ptr<DeviceCommandExecuter> _commandExecuter;
    std::shared_ptr<DeviceCalibrator> _calibrator;
    std::shared_ptr<IDeviceChannels> _channels;
    std::shared_ptr<DeviceElectrodes> _electrodes;
    std::shared_ptr<DeviceParameterChangedAction> _parameterChangedAction;
    std::shared_ptr<DeviceSimulator> _simulator;
};

} // namespace devices
