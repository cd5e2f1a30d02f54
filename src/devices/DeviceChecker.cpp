#include "devices/DeviceChecker.h"

#include "devices/DeviceProvider.h"
#include "devices/SensorAccess.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"

#include <algorithm>

namespace devices {

using device_sdk::SensorCommand;
using device_sdk::SensorInfo;
using records::EDeviceType;
using records::EGameDeviceType;
namespace Log = engine::Log;

std::vector<CheckedSensorInfo> CheckedSensorInfo::ConvertCheckedSensorInfos(const std::vector<SensorInfo>& infos) {
    std::vector<CheckedSensorInfo> result;
    for (auto& info : infos)
        result.push_back({info, 0});
    return result;
}

std::vector<SensorInfo> CheckedSensorInfo::ConvertCheckedSensorInfos(const std::vector<CheckedSensorInfo>& infos) {
    std::vector<SensorInfo> result;
    for (auto& each : infos)
        result.push_back(each.info);
    return result;
}

bool DeviceChecker::StartCheckingDeviceIfNeed(const std::vector<SensorInfo>& infos) {
    if (infos.empty())
        return false;
    StopCheckingDevice();
    StartScanResultsChecking(infos);
    return true;
}

void DeviceChecker::StopCheckingDevice() {
    Log::Info("[DeviceChecker][StopCheckingDevice] _checkingTaskCancelTokenSource.Cancel()");
    checkingTaskCancelTokenSource.request_stop();
}

void DeviceChecker::StartScanResultsChecking(const std::vector<SensorInfo>& infos) {
    checkingTaskCancelTokenSource = std::stop_source();
    auto stop = checkingTaskCancelTokenSource.get_token();
    auto scanner = provider->scanner().shared_from_this();
    CheckTask task{access, provider->connection().shared_from_this(), scanner, Rules(), scanner->CurrentScanNumber(),
                   stop};
    auto scans = scanner->ScansWithTimeoutCount();
    engine::StartTask(
        stop, [task, infos](std::stop_token) mutable { task.ScanResultsChecking(infos); },
        [self = shared_from_this(), scanner, scans](const engine::TaskResult& result) {
            if (result.outcome == engine::TaskOutcome::Failed)
                Log::Exception(result.error);
            // Report the end of the search, unless the user has started another one in the meantime.
            if (self->isInited() && scanner->ScansWithTimeoutCount() == scans)
                scanner->CallCompleteScan();
        });
}

void DeviceChecker::CheckTask::ScanResultsChecking(const std::vector<SensorInfo>& infos) {
    for (auto& info : infos) {
        if (stop.stop_requested())
            return;
        Log::Info("[DeviceChecker][ScanResultsChecking] start check '" + info.Name + "', address '" + info.Address +
                  "'");
        auto line = SensorUtils::GetEDeviceSelectionFromDevType(info.SensFamily);
        if (line != EGameDeviceType::Veltra && line != EGameDeviceType::Miotra) {
            Log::Info("[DeviceChecker][ScanResultsChecking] skip device with devGroup " + engine::EnumName(line));
            continue;
        }
        if (info.PairingRequired) {
            Log::Info(
                engine::Format("[DeviceChecker][ScanResultsChecking] Skip device {0} ({1} true, may cause pair dialog)",
                               info.Name, "PairingRequired"));
            continue;
        }
        auto connectLock = access->AcquireConnectLock(stop);
        if (connectLock && !connection->LastConnected())
            Check(info, line);
    }
}

void DeviceChecker::CheckTask::Check(const SensorInfo& info, EGameDeviceType line) {
    auto sensor = Connect(info);
    if (!sensor)
        return Remove(info, "connecting Attempts left");
    if (stop.stop_requested())
        return;
    auto rejectionReason = GetRejectionReason(info, line, sensor);
    bool left =
        ScanResultsCheckingActionAttempts([&] { sensor->Disconnect(); }, "Checking " + info.Name + " disconnecting");
    if (!rejectionReason.empty() || !left)
        return Remove(info, rejectionReason.empty() ? "disconnecting attempts left" : rejectionReason,
                      !rejectionReason.empty());
    sensor->Dispose();
}

/// Connects a device, so that it can be checked. Returns null if the connection fails.
SensorPtr DeviceChecker::CheckTask::Connect(const SensorInfo& info) {
    SensorPtr sensor;
    try {
        sensor = scanner->CreateFoundedSensor(info);
    } catch (...) {
        Log::Info("[DeviceChecker][ScanResultsChecking] Connection to checking miotra device exception: " +
                  engine::ErrorText());
    }
    if (!sensor || SensorUtils::CheckSensorInRange(sensor))
        return sensor;
    Log::Info("[DeviceChecker][ScanResultsChecking] Sensor is not connected after create, try connect");
    if (!ScanResultsCheckingActionAttempts([&] { sensor->Connect(); }, "Checking " + info.Name + " connecting"))
        return nullptr;
    Log::Info("[DeviceChecker][ScanResultsChecking] Connection retry  done, continue checking");
    return sensor;
}

std::string DeviceChecker::CheckTask::GetRejectionReason(const SensorInfo& info, EGameDeviceType line,
                                                         const SensorPtr& sensor) {
    if (SensorUtils::CheckSensorInRange(sensor))
        return line == EGameDeviceType::Veltra ? VeltraCheckingPayload(sensor) : MiotraCheckingPayload(info, sensor);
    Log::Info(
        engine::Format("[DeviceChecker][MiotraCheckingPayload] Can't check. Sensor is not connected ({0}, sn {1})",
                       info.Name, info.SerialNumber));
    return {};
}

std::string DeviceChecker::CheckTask::VeltraCheckingPayload(const SensorPtr& sensor) {
    return rules.CheckSensorFwAndSn(sensor) ? "" : "vl fw or sn checks";
}

std::string DeviceChecker::CheckTask::MiotraCheckingPayload(const SensorInfo& info, const SensorPtr& sensor) {
    auto serialNumber = sensor->SerialNumber();
    scanner->SetSerialNumber(scan, info, serialNumber);
    Log::Info("[DeviceChecker][MiotraCheckingPayload] Read sn " + serialNumber);
    return FILTER_MT_STIMULATOR && IsDeviceIsMtCorrector(sensor) ? "stimulator" : "";
}

void DeviceChecker::CheckTask::Remove(const SensorInfo& info, const std::string& cause, bool isRejected) {
    if (stop.stop_requested())
        return;
    Log::Info("[DeviceChecker][ScanResultsChecking] Remove " + info.Name + " (" + cause + ")");
    isRejected ? scanner->RejectFoundSensor(scan, info) : scanner->RemoveFoundSensor(scan, info);
}

bool DeviceChecker::ScanResultsCheckingActionAttempts(const std::function<void()>& action, const std::string& cause) {
    for (int attempt = 0; action && attempt < CHECK_ACT_TRYES; ++attempt) {
        try {
            action();
            return true;
        } catch (...) {
            Log::Info("[DeviceChecker][ScanResultsCheckingActionAttempts] '" + cause +
                      "' act to checking miotra device exception: " + engine::ErrorText());
        }
    }
    return !action;
}

DeviceAcceptanceRules DeviceChecker::Rules() const {
    auto& settings = provider->manager().Settings();
    return {settings.WhiteListSettings(), settings.SorelWhiteList(), settings.SearchBlockList()};
}

bool DeviceChecker::VerifyConnectedFwVerAndSn() const {
    auto sensor = provider->currentSensor();
    try {
        return !sensor || CheckSensorFwAndSn(sensor);
    } catch (...) {
        Log::Error("[DeviceChecker][VerifyConnectedFwVerAndSn] Can't check the firmware version and serial number: " +
                   engine::ErrorText());
        return false;
    }
}

bool DeviceChecker::IsCurrentDeviceVLSorel() const {
    return provider->IsConnected() && IsDeviceVLSorel(provider->currentSensor());
}

bool DeviceChecker::IsCurrentDeviceMtNext() const {
    auto sensor = provider->currentSensor();
    return provider->IsConnected() && sensor && sensor->SensFamily() == device_sdk::SensorFamily::SensorLEMiotraNext;
}

bool DeviceChecker::IsDeviceIsMtCorrector(const SensorPtr& sensor) {
    using enum SensorCommand;
    for (auto command : {CommandStartCurrentStimulation, CommandStartPhotoStimulation, CommandStartAcousticStimulation,
                         CommandCalibrateStimulation})
        if (sensor->IsSupportedCommand(command)) {
            Log::Info("[DeviceChecker] Stimulator found, ignored on scan " + sensor->Name());
            return true;
        }
    return false;
}

bool DeviceChecker::IsDeviceInfoForVlBlack(const records::DeviceInfo& info) {
    return info.Type == EDeviceType::LEVeltraBlack || SensorUtils::IsDeviceNameForVlBlack(info.Name);
}

bool DeviceChecker::IsDeviceInfoForHeadband(const records::DeviceInfo& info) {
    return info.Type == EDeviceType::LEHeadband;
}

bool DeviceChecker::IsDeviceInfoForVl2(const records::DeviceInfo& info) {
    return IsDeviceInfoFor(info, {EDeviceType::LEVeltra2, EDeviceType::LEVeltraPro, EDeviceType::LEVeltraSorel});
}

bool DeviceChecker::IsDeviceInfoFor(const records::DeviceInfo& info, const std::vector<EDeviceType>& types) {
    return std::ranges::count(types, info.Type) > 0;
}

bool DeviceChecker::IsDeviceTypeForPairing(const records::DeviceInfo& info) {
    return (IsDeviceInfoForVlBlack(info) && info.PairingRequired) || IsDeviceInfoForHeadband(info);
}

engine::Routine DeviceChecker::WaitSensorStateChange(SensorPtr sensor, device_sdk::SensorState target) {
    while (sensor->State() != target)
        co_await engine::Seconds(0.1);
}

} // namespace devices
