#include "devices/DeviceProvider.h"

#include "devices/DeviceListManager.h"
#include "devices/DeviceSignals.h"
#include "devices/SensorAccess.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"

#include <algorithm>

namespace devices {

using device_sdk::SensorCommand;
using device_sdk::SensorState;
using engine::EnumName;
using engine::Format;
using records::EGameDeviceType;
namespace Log = engine::Log;

/// Forwards the state changes of one sensor, together with the ID of its connection.
struct DeviceProvider::SensorStateForwarder {
    std::shared_ptr<DeviceParameterChangedAction> handler;
    uint64_t connection;

    void OnSensorStateChanged(const SensorPtr& sender, SensorState state) {
        handler->ComputeConnectionState(sender, state, connection);
    }
};

DeviceProvider::DeviceProvider(IDeviceHost& manager, IPlayerValueCalibration& dataProvider,
                               std::unique_ptr<IDeviceChannels> channels, IEegCalibration& eegCalibration)
    : host(manager), session(dataProvider), access(std::make_shared<SensorAccess>()),
      parts{.connection = std::make_shared<DeviceConnection>(access),
            .scanner = std::make_shared<DeviceScanner>(access),
            .checker = std::make_shared<DeviceChecker>(access),
            .calibrator = std::make_shared<DeviceCalibrator>(eegCalibration),
            .channels = std::move(channels)} {
    DeviceSignals::Instance();
    DeviceDataSignals::Instance();
    DeviceListManager::SetHost(&manager);
    for (ProviderTempBase* part : std::initializer_list<ProviderTempBase*>{
             parts.restrictions.get(), parts.status.get(), parts.connection.get(), parts.scanner.get(),
             parts.checker.get(), parts.battery.get(), parts.commandExecuter.get(), parts.calibrator.get(),
             parts.channels.get(), parts.electrodes.get(), parts.parameterChangedAction.get(), parts.simulator.get(),
             parts.lastConnection.get()})
        part->Init(*this);
}

DeviceProvider::~DeviceProvider() {
    engine::RunGuarded("[DeviceProvider] Tear-down failed", [&] { Deinit(); });
}

void DeviceProvider::Update() {
    for (ProviderTempBase* part : std::initializer_list<ProviderTempBase*>{
             parts.lastConnection.get(), parts.connection.get(), parts.scanner.get(), parts.checker.get(),
             parts.battery.get(), parts.commandExecuter.get(), parts.calibrator.get(), parts.channels.get(),
             parts.electrodes.get(), parts.simulator.get(), parts.status.get(), parts.restrictions.get()})
        part->Update();
}

void DeviceProvider::Deinit() {
    if (std::exchange(isDeinited, true))
        return;
    constexpr double disconnectTimeout = 3; // seconds of real time
    parts.scanner->Stop();
    CancelSetupActions();
    WaitForJobs();
    // Catch the exceptions of each object separately, so that all other objects are still torn down.
    for (ProviderTempBase* part : std::initializer_list<ProviderTempBase*>{
             parts.restrictions.get(), parts.status.get(), parts.lastConnection.get(), parts.connection.get(),
             parts.scanner.get(), parts.checker.get(), parts.battery.get(), parts.commandExecuter.get(),
             parts.channels.get(), parts.calibrator.get(), parts.electrodes.get(), parts.simulator.get(),
             parts.parameterChangedAction.get()}) {
        engine::RunGuarded("[DeviceProvider][Deinit]", [&] { part->Deinit(); });
        if (part == parts.connection.get() && !access->WaitUntilIdle(disconnectTimeout))
            Log::Error("[DeviceProvider][Deinit] The sensor has not disconnected in time");
    }
    EndLifetime();
    DeviceListManager::SetHost(nullptr);
}

std::function<void()> DeviceProvider::SkipAfterDeinit(std::function<void()> action) const {
    return [lifetime = Lifetime(), action = std::move(action)] {
        if (!lifetime.expired())
            action();
    };
}

int DeviceProvider::DeviceFreq() const {
    int hertz = -1;
    if (auto sensor = currentSensor(); IsConnected() && sensor)
        engine::RunGuarded("[DeviceProvider] Can't read the sampling rate",
                           [&] { hertz = SensorUtils::ConvertSamplingFreqHz(sensor->SamplingFrequency()); });
    return hertz;
}

std::optional<engine::Version> DeviceProvider::ReadFirmwareVersionForConnectedDevice() const {
    return IsConnected() ? SensorUtils::ReadFirmwareVersion(currentSensor()) : std::nullopt;
}

records::DeviceInfo DeviceProvider::DeviceInfo() const {
    std::lock_guard lock(deviceInfoMutex);
    return currentDeviceInfo;
}

void DeviceProvider::SetDeviceInfo(const records::DeviceInfo& deviceInfo) {
    std::lock_guard lock(deviceInfoMutex);
    currentDeviceInfo = deviceInfo;
}

bool DeviceProvider::IsDeviceInfoForVlBlack(const records::DeviceInfo& info) const {
    return DeviceChecker::IsDeviceInfoForVlBlack(info);
}
bool DeviceProvider::IsDeviceInfoForHeadband(const records::DeviceInfo& info) const {
    return DeviceChecker::IsDeviceInfoForHeadband(info);
}
bool DeviceProvider::IsDeviceInfoForVl2(const records::DeviceInfo& info) const {
    return DeviceChecker::IsDeviceInfoForVl2(info);
}

bool DeviceProvider::StartSignal(bool withState) {
    if (!SwitchSignal(true, withState))
        return false;
    if (!parts.channels->AnySignalInited())
        Log::Warning("[DeviceProvider][StartSignal] Any channel not signed");
    return true;
}

bool DeviceProvider::StopSignal(bool withState) {
    if (!SwitchSignal(false, withState))
        return false;
    if (parts.channels->AnySignalInited())
        Log::Warning("[DeviceProvider][StopSignal] Any Channel is signed");
    return true;
}

bool DeviceProvider::SwitchSignal(bool on, bool withState) {
    std::string source = on ? "StartSignal" : "StopSignal";
    auto sensor = currentSensor();
    if (!SensorUtils::CheckSensorInRange(sensor)) {
        Log::Error("[DeviceProvider][" + source + "] Device is not connected");
        return false;
    }
    Log::Info("[DeviceProvider][" + source + "] " + (on ? "Start" : "Stop"));
    if (on)
        CheckSignalStartedLogs(sensor, source);
    CheckStatusLogs(source);
    parts.commandExecuter->ExecuteCommand(on ? SensorCommand::CommandStartSignal : SensorCommand::CommandStopSignal);
    if (withState && on)
        deviceToAppStates.Add(DeviceToAppState::NeedToStartSignal);
    else if (withState)
        deviceToAppStates.Remove(DeviceToAppState::NeedToStartSignal);
    return true;
}

void DeviceProvider::StartResist() {
    CheckStatusLogs("StartResist");
    parts.commandExecuter->ExecuteCommand(SensorCommand::CommandStartResist);
}

void DeviceProvider::StopResist() {
    CheckStatusLogs("StopResist");
    parts.commandExecuter->ExecuteCommand(SensorCommand::CommandStopResist);
}

void DeviceProvider::CheckSignalStartedLogs(const SensorPtr& sensor, const std::string& sender) {
    if (!parts.commandExecuter->SignalStarted())
        return;
    bool isNext = sensor && sensor->SensFamily() == device_sdk::SensorFamily::SensorLEMiotraNext;
    Log::Info("[DeviceProvider][" + sender + "] " + (isNext ? "MiotraNext" : "sensor") + " signal already started");
}

bool DeviceProvider::CheckStatusLogs(const std::string& source) {
    if (!parts.status->IsReadyForCommand())
        Log::Warning(Format("[DeviceProvider][{0}] {1} false", source, "IsReadyForCommand"));
    if (!parts.restrictions->IsBtExecuteAllowed())
        Log::Warning(Format("[DeviceProvider][{0}] {1} false", source, "IsBtExecuteAllowed"));
    return true;
}

void DeviceProvider::InitChannels(const std::vector<records::MethodType>& forMethods, int additionalWindowSize) {
    parts.channels->InitChannelsMath(forMethods, additionalWindowSize);
    parts.channels->SignChannelsSignal(forMethods);
}

void DeviceProvider::StartScanWithTimeout(float timeout, const std::vector<records::EDeviceType>& customFilter) {
    if (!customFilter.empty()) {
        auto families = SensorUtils::GetSensorFilter(customFilter);
        if (!families.empty()) {
            Log::Info("[DeviceProvider][StartScanWithTimeout] Use customFilter");
            return parts.scanner->StartWithTimeout(families, timeout);
        }
        Log::Error("[DeviceProvider][StartScanWithTimeout] Impl count for customFilter is 0!");
    }
    parts.scanner->StartWithTimeout(selectedDeviceFilter(), timeout);
}

std::vector<EGameDeviceType> DeviceProvider::GetMethodDevices() const {
    auto available = availableDeviceTypes();
    auto method = host.SelectedMethodology();
    if (!method)
        return available;
    std::vector<EGameDeviceType> devices;
    for (auto type : method->devTypes) {
        if (std::ranges::count(available, type))
            devices.push_back(type);
        else
            Log::Error(Format("[DeviceProvider][GetMethodDevices] Needed devType {0} (method id {1}) is not available",
                              EnumName(type), method->id));
    }
    return devices;
}

std::vector<device_sdk::SensorFamily> DeviceProvider::selectedDeviceFilter() const {
    return SensorUtils::GetSensorFilter(GetMethodDevices());
}

void DeviceProvider::StartConnecting(const records::DeviceInfo& deviceInfo, bool needReConnect,
                                     std::function<void()> onEnd) {
    UpdateEDeviceSelectionForConnection(deviceInfo.Type);
    parts.checker->StopCheckingDevice();
    parts.connection->Connect(deviceInfo, needReConnect, std::move(onEnd));
}

void DeviceProvider::UpdateEDeviceSelectionForConnection(records::EDeviceType devType) {
    if (availableDeviceTypes().empty())
        return Log::Error(
            "[DeviceProvider][UpdateEDeviceSelectionForConnection] AvailableDeviceTypes is null or empty!");
    auto type = SensorUtils::GetEDeviceSelectionFromDevType(devType);
    if (type == EGameDeviceType::NotSelected)
        return Log::Error("[DeviceProvider][UpdateEDeviceSelectionForConnection] devSelection == " + EnumName(type));
    host.Settings().SetSelectedDeviceType(type);
    Log::Info("[DeviceProvider][UpdateEDeviceSelectionForConnection] Set to " + EnumName(type));
}

void DeviceProvider::SignSensorStateChanged() {
    auto sensor = currentSensor();
    if (!sensor)
        return Log::Error("[DeviceProvider][SignSensorStateChanged] device is null!");
    Log::Info("[DeviceProvider][SignSensorStateChanged]");
    sensorStateForwarder = std::make_shared<SensorStateForwarder>(
        SensorStateForwarder{parts.parameterChangedAction, parts.connection->ConnectionId()});
    sensor->EventSensorStateChanged().Add({sensorStateForwarder, &SensorStateForwarder::OnSensorStateChanged});
}

void DeviceProvider::UnsignSensorStateChanged() {
    if (currentSensor())
        Log::Info("[DeviceProvider][UnsignSensorStateChanged]");
    else
        Log::Error("[DeviceProvider][UnsignSensorStateChanged] device is null!");
    // Destroy the object that handles EventSensorStateChanged(). This also ends its subscription, because events ignore
    // the handlers of destroyed objects.
    sensorStateForwarder = nullptr;
}

void DeviceProvider::ForceStopDeviceConnection() {
    Log::Info("[DeviceProvider][ForceStopDeviceConnection]");
    parts.parameterChangedAction->ComputeConnectionState(currentSensor(), SensorState::StateOutOfRange,
                                                         parts.connection->ConnectionId());
}

void DeviceProvider::ShowVerifyDialogIfNeed() {
    if (IsConnected() && !VerifyDeviceByFwVerAndSn())
        host.ShowVerifyDevicePopup(SkipAfterDeinit([this] { parts.connection->StartDisconnecting(nullptr); }));
}

} // namespace devices
