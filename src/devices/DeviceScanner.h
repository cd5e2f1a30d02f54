#pragma once

#include "device_sdk/IScanner.h"
#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

#include <atomic>
#include <cstdint>
#include <mutex>

namespace devices {

class SensorAccess;

/// Searches for sensors and keeps what it found until the next search.
class DeviceScanner : public ProviderTempBase, public std::enable_shared_from_this<DeviceScanner> {
public:
    using Families = std::vector<device_sdk::SensorFamily>;
    /// One found list, from one start to the next.
    using ScanNumber = uint64_t;

    explicit DeviceScanner(std::shared_ptr<SensorAccess> access);

    /// Makes the library's scanner. Replaced by whoever searches among other sensors.
    std::function<std::shared_ptr<device_sdk::IScanner>(const Families&)> CreateScanner;

    engine::Event<const device_sdk::SensorInfo&> OnSensorFounded; ///< main thread; again with every report
    engine::Event<const device_sdk::SensorInfo&> OnNewSensorFounded; ///< main thread

    /// The user's search: ends whatever else is going on with sensors, and starts in the next frame.
    void StartWithTimeout(const Families& forSensors, float timeout);
    void StartWithoutTimeout(const Families& forSensors);
    void Start(const Families& forSensors, float timeout);
    void Stop(); ///< reports nothing
    void ForceStop(); ///< a search with a timeout ends as if it had run out
    void ScanTimeout();
    void EndScanProcess();
    void CallResetTimeoutTimerIfCan();
    /// Tells that the latest search with a timeout is over, unless another one is asked for before that is heard.
    void CallCompleteScan();

    bool ScanInProgress() const { return scanInProgress; }
    bool ScanTimerEnabled() const { return scanWithTimer; }
    /// How many searches with a timeout were asked for.
    uint64_t TimedScans() const { return timedScans; }

    // From any thread.

    std::vector<records::DeviceInfo> FoundedDeviceInfos() const { return GetDeviceInfoArray(); }
    std::vector<records::DeviceInfo> GetDeviceInfoArray() const;
    std::vector<device_sdk::SensorInfo> FoundedSensorInfos() const;
    SensorPtr CreateFoundedSensor(const device_sdk::SensorInfo& info) const;
    ScanNumber CurrentScan() const;
    bool HasRefused() const; ///< a sensor that can't be used, in this search
    /// These change nothing when another search has begun since.
    void RemoveFounded(ScanNumber scan, const device_sdk::SensorInfo& info);
    void RefuseFounded(ScanNumber scan, const device_sdk::SensorInfo& info);
    void SetSerialNumber(ScanNumber scan, const device_sdk::SensorInfo& info, const std::string& serialNumber);

protected:
    void OnDeinit() override { StopAndDeleteScanner(); }
    void OnUpdate() override;

private:
    using Founded = std::vector<device_sdk::SensorInfo>;

    std::shared_ptr<device_sdk::IScanner> Scanner() const;
    void StartLater(const Families& forSensors, float timeout);
    void StopAndDeleteScanner();
    void RemoveLostDevices(device_sdk::IScanner& scanner);
    void OnDevicesChanged(const std::shared_ptr<device_sdk::IScanner>& scanner, const Founded& sensors);
    bool AddFounded(const std::shared_ptr<device_sdk::IScanner>& scanner, const device_sdk::SensorInfo& info);

    std::shared_ptr<SensorAccess> access;
    mutable std::mutex mutex; ///< guards the next four
    std::shared_ptr<device_sdk::IScanner> currentScanner;
    Founded foundedSensorInfos;
    ScanNumber scanNumber = 0;
    bool hasRefused = false;

    std::atomic<bool> scanInProgress = false;
    bool scanWithTimer = false;
    std::atomic<float> deviceScanTimer = 0;
    uint64_t timedScans = 0;
};

} // namespace devices
