#pragma once

#include "device_sdk/IScanner.h"
#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

#include <atomic>
#include <cstdint>
#include <mutex>

namespace devices {

class SensorAccess;

/// Searches for sensors, and keeps the results until the next search.
class DeviceScanner : public ProviderTempBase, public std::enable_shared_from_this<DeviceScanner> {
public:
    using Families = std::vector<device_sdk::SensorFamily>;
    /// Identifies a search, so that late changes to the results of one search don't affect the next one.
    using ScanNumber = uint64_t;

    explicit DeviceScanner(std::shared_ptr<SensorAccess> access);

    /// Creates the scanner for each search. Tests can replace this function to find the fake sensors of
    /// devices/simulation.
    std::function<std::shared_ptr<device_sdk::IScanner>(const Families&)> CreateScanner;

    /// Raised on the main thread whenever the sensor library reports a sensor, even if the sensor is already known.
    engine::Event<const device_sdk::SensorInfo&> OnSensorFounded;
    engine::Event<const device_sdk::SensorInfo&> OnNewSensorFounded; ///< raised on the main thread for each new sensor

    /// Starts a search in the next frame. Also cancels reconnections, automatic connections, and DeviceChecker's check
    /// of the sensors that the previous search found, so call this only if the user has requested the search. If a
    /// sensor is connected, only DeviceStatus notices its loss from then on, after up to 8 s.
    void StartWithTimeout(const Families& forSensors, float timeout);
    void StartWithoutTimeout(const Families& forSensors);
    void Start(const Families& forSensors, float timeout);
    void Stop(); ///< stops the search without raising DeviceScanComplete
    /// Stops the search. If the search was started with a timeout, DeviceScanComplete is raised afterwards.
    void ForceStop();
    void ScanTimeout();
    void EndScanProcess();
    void CallResetTimeoutTimerIfCan();
    /// Raises DeviceScanComplete in the next frame, unless another search with a timeout is requested before that.
    void CallCompleteScan();

    bool ScanInProgress() const { return scanInProgress; }
    bool ScanTimerEnabled() const { return scanWithTimer; }
    /// Returns how many searches with a timeout have been requested so far.
    uint64_t ScansWithTimeoutCount() const { return scansWithTimeoutCount; }

    // These functions are callable from any thread.

    std::vector<records::DeviceInfo> FoundedDeviceInfos() const { return GetDeviceInfoArray(); }
    std::vector<records::DeviceInfo> GetDeviceInfoArray() const;
    std::vector<device_sdk::SensorInfo> FoundedSensorInfos() const;
    SensorPtr CreateFoundedSensor(const device_sdk::SensorInfo& info) const;
    ScanNumber CurrentScanNumber() const;
    bool HasRejectedSensors() const; ///< returns true if the latest search found a sensor that can't be used
    /// These functions do nothing if `scan` isn't the latest search.
    void RemoveFoundSensor(ScanNumber scan, const device_sdk::SensorInfo& info);
    /// Removes the sensor from the results. HasRejectedSensors() then returns true.
    void RejectFoundSensor(ScanNumber scan, const device_sdk::SensorInfo& info);
    void SetSerialNumber(ScanNumber scan, const device_sdk::SensorInfo& info, const std::string& serialNumber);

protected:
    void OnDeinit() override { StopAndDeleteScanner(); }
    void OnUpdate() override;

private:
    using Founded = std::vector<device_sdk::SensorInfo>;

    std::shared_ptr<device_sdk::IScanner> Scanner() const;
    void StartInNextFrame(const Families& forSensors, float timeout);
    void StopAndDeleteScanner();
    void RemoveLostDevices(device_sdk::IScanner& scanner);
    void OnDevicesChanged(const std::shared_ptr<device_sdk::IScanner>& scanner, const Founded& sensors);
    bool AddSensorIfNew(const std::shared_ptr<device_sdk::IScanner>& scanner, const device_sdk::SensorInfo& info);

    std::shared_ptr<SensorAccess> access;
    mutable std::mutex mutex; ///< guards currentScanner, foundedSensorInfos, scanNumber and hasRejectedSensors
    std::shared_ptr<device_sdk::IScanner> currentScanner;
    Founded foundedSensorInfos;
    ScanNumber scanNumber = 0;
    bool hasRejectedSensors = false;

    std::atomic<bool> scanInProgress = false;
    bool scanWithTimer = false;
    std::atomic<float> deviceScanTimer = 0;
    uint64_t scansWithTimeoutCount = 0;
};

} // namespace devices
