#include "devices/DeviceScanner.h"

#include "device_sdk/Scanner.h"
#include "devices/DeviceProvider.h"
#include "devices/DeviceSignals.h"
#include "devices/SensorAccess.h"
#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "framework/phone/AndroidNativeManager.h"

namespace devices {

using device_sdk::IScanner;
using device_sdk::SensorInfo;
namespace Log = engine::Log;

/// Finds a device in a list by name and address.
static auto Find(auto& list, const SensorInfo& info) {
    return std::ranges::find_if(list,
                                [&](auto& each) { return each.Name == info.Name && each.Address == info.Address; });
}

DeviceScanner::DeviceScanner(std::shared_ptr<SensorAccess> access)
    : CreateScanner(device_sdk::Scanner::Create), access(std::move(access)) {}

std::shared_ptr<IScanner> DeviceScanner::Scanner() const {
    std::lock_guard lock(mutex);
    return currentScanner;
}

void DeviceScanner::StartWithTimeout(const Families& forSensors, float timeout) {
    Log::Info("[DeviceScanner] Device scan with timer starting");
    ++scansWithTimeoutCount;
    provider->connection().StopReConnect(true);
    provider->lastConnection().DisablePreConnect();
    provider->checker().StopCheckingDevice();
    if (provider->currentSensor())
        provider->UnsignSensorStateChanged();
    StartInNextFrame(forSensors, timeout);
}

void DeviceScanner::StartWithoutTimeout(const Families& forSensors) {
    Log::Info("[DeviceScanner] Device scan without timer starting");
    StartInNextFrame(forSensors, -1);
}

void DeviceScanner::StartInNextFrame(const Families& forSensors, float timeout) {
    engine::Post([self = shared_from_this(), forSensors, timeout] {
        if (self->isInited())
            self->Start(forSensors, timeout);
    });
}

void DeviceScanner::Start(const Families& forSensors, float timeout) {
    StopAndDeleteScanner();
    {
        std::lock_guard lock(mutex);
        foundedSensorInfos.clear();
        ++scanNumber;
        hasRejectedSensors = false;
    }
    scanWithTimer = timeout > 0;
    deviceScanTimer = timeout;
    scanInProgress = true;
    if (!framework::AndroidNativeManager::Instance().BluetoothEnabled())
        Log::Error("[DeviceScanner][Start] Need enable bluetooth!");
    Log::Info("[DeviceScanner] Device scan starting, withTimer " + engine::BoolText(scanWithTimer));
    try {
        auto scanner = CreateScanner(forSensors);
        {
            std::lock_guard lock(mutex);
            currentScanner = scanner;
        }
        scanner->EventSensorsChanged().Add({shared_from_this(), &DeviceScanner::OnDevicesChanged});
        scanner->Start();
    } catch (...) {
        Log::Error("[DeviceScanner] Device scan start error (see full ex below): " + engine::ErrorText());
        Log::Exception(std::current_exception());
        Stop();
        ScanTimeout();
    }
    Log::Info("[DeviceScanner] Device scan started");
}

void DeviceScanner::Stop() {
    bool wasInProgress = scanInProgress.exchange(false);
    if (auto scanner = Scanner()) {
        try {
            scanner->EventSensorsChanged().Remove({shared_from_this(), &DeviceScanner::OnDevicesChanged});
            scanner->Stop();
        } catch (...) {
            Log::Error("[DeviceScanner] Device scan stop error (see full ex below): " + engine::ErrorText());
            Log::Exception(std::current_exception());
        }
        // If Stop() is called again after the search has ended, keep the list of found sensors. RemoveLostDevices()
        // would replace it with the scanner's own list, which still contains the unusable sensors that DeviceChecker
        // has removed.
        if (wasInProgress)
            RemoveLostDevices(*scanner);
    }
    Log::Info("[DeviceScanner] Device scan stop");
}

void DeviceScanner::StopAndDeleteScanner() {
    Stop();
    std::shared_ptr<IScanner> old;
    {
        std::lock_guard lock(mutex);
        old = std::move(currentScanner);
        currentScanner = nullptr;
    }
    if (old)
        access->RunInBackground([old = std::move(old)] { old->Dispose(); });
}

void DeviceScanner::RemoveLostDevices(IScanner& scanner) {
    engine::RunGuarded("[DeviceScanner] Can't read the found devices", [&] {
        auto sensors = scanner.Sensors();
        std::lock_guard lock(mutex);
        foundedSensorInfos = std::move(sensors);
    });
}

void DeviceScanner::ForceStop() {
    Stop();
    if (!scanWithTimer)
        return;
    deviceScanTimer = 0;
    ScanTimeout();
}

void DeviceScanner::ScanTimeout() {
    if (provider->checker().StartCheckingDeviceIfNeed(FoundedSensorInfos()))
        return Log::Info("[DeviceScanner] Scan needs checking");
    Log::Info("[DeviceScanner] Scan complete");
    CallCompleteScan();
}

void DeviceScanner::EndScanProcess() {
    Stop();
    ScanTimeout();
}

void DeviceScanner::CallResetTimeoutTimerIfCan() {
    if (scanWithTimer && scanInProgress)
        deviceScanTimer = 0;
}

void DeviceScanner::CallCompleteScan() {
    engine::Post([self = shared_from_this(), scans = scansWithTimeoutCount] {
        if (self->isInited() && self->scansWithTimeoutCount == scans)
            DeviceSignals::Instance().DeviceScanComplete();
    });
}

void DeviceScanner::OnUpdate() {
    if (!scanWithTimer || !scanInProgress)
        return;
    if (deviceScanTimer > 0) {
        deviceScanTimer = deviceScanTimer - engine::Clock::Get().Delta();
        return;
    }
    Stop();
    ScanTimeout();
}

void DeviceScanner::OnDevicesChanged(const std::shared_ptr<IScanner>& scanner, const Founded& sensors) {
    if (scanInProgress)
        for (auto& info : sensors) {
            bool isNew = AddSensorIfNew(scanner, info);
            engine::Post([self = shared_from_this(), info, isNew] {
                if (!self->isInited())
                    return;
                if (isNew)
                    self->OnNewSensorFounded(info);
                self->OnSensorFounded(info);
            });
        }
    Log::Info(engine::Format("[DeviceScanner][OnDevicesChanged()] Devices founded '{0}' in time '{1}'",
                             FoundedSensorInfos().size(), deviceScanTimer.load()));
}

bool DeviceScanner::AddSensorIfNew(const std::shared_ptr<IScanner>& scanner, const SensorInfo& info) {
    {
        std::lock_guard lock(mutex);
        if (scanner != currentScanner || Find(foundedSensorInfos, info) != foundedSensorInfos.end())
            return false;
        foundedSensorInfos.push_back(info);
    }
    Log::Info(engine::Format(
        "[DeviceScanner][OnDevicesChanged()] device '{0}', id '{1}', sn '{2}', sensFamily '{3}', needPair {4}",
        info.Name, info.Address, info.SerialNumber, info.SensFamily, info.PairingRequired));
    return true;
}

std::vector<records::DeviceInfo> DeviceScanner::GetDeviceInfoArray() const {
    std::vector<records::DeviceInfo> infos;
    for (auto& info : FoundedSensorInfos())
        infos.push_back(SensorUtils::GetDeviceInfo(info, -1));
    return infos;
}

DeviceScanner::Founded DeviceScanner::FoundedSensorInfos() const {
    std::lock_guard lock(mutex);
    return foundedSensorInfos;
}

SensorPtr DeviceScanner::CreateFoundedSensor(const SensorInfo& info) const {
    auto scanner = Scanner();
    if (!scanner)
        throw std::logic_error("[DeviceScanner][CreateFoundedSensor] A sensor can be created only after a scan");
    return scanner->CreateSensor(info);
}

DeviceScanner::ScanNumber DeviceScanner::CurrentScanNumber() const {
    std::lock_guard lock(mutex);
    return scanNumber;
}

bool DeviceScanner::HasRejectedSensors() const {
    std::lock_guard lock(mutex);
    return hasRejectedSensors;
}

void DeviceScanner::RejectFoundSensor(ScanNumber scan, const SensorInfo& info) {
    RemoveFoundSensor(scan, info);
    std::lock_guard lock(mutex);
    hasRejectedSensors |= scan == scanNumber;
}

void DeviceScanner::RemoveFoundSensor(ScanNumber scan, const SensorInfo& info) {
    std::lock_guard lock(mutex);
    auto found = Find(foundedSensorInfos, info);
    if (scan == scanNumber && found != foundedSensorInfos.end())
        foundedSensorInfos.erase(found);
}

void DeviceScanner::SetSerialNumber(ScanNumber scan, const SensorInfo& info, const std::string& serialNumber) {
    std::lock_guard lock(mutex);
    auto found = Find(foundedSensorInfos, info);
    if (scan == scanNumber && found != foundedSensorInfos.end())
        found->SerialNumber = serialNumber;
}

} // namespace devices
