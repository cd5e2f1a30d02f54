#pragma once

#include "devices/DeviceAcceptanceRules.h"
#include "devices/ProviderTempBase.h"
#include "engine/scene/Routine.h"

#include <cstdint>
#include <stop_token>

namespace devices {

class DeviceConnection;
class DeviceScanner;
class SensorAccess;

struct CheckedSensorInfo {
    device_sdk::SensorInfo info;
    int channelsCount = 0;

    static std::vector<CheckedSensorInfo> ConvertCheckedSensorInfos(const std::vector<device_sdk::SensorInfo>& infos);
    static std::vector<device_sdk::SensorInfo> ConvertCheckedSensorInfos(const std::vector<CheckedSensorInfo>& infos);
};

/// Checks the sensors that a search has found: connects to each of them, and removes unusable ones from the list before
/// the search is reported as complete. Skips sensors that must be paired, because connecting to them could open a
/// dialog. Checks nothing while the application uses a sensor, because only one sensor may be connected at a time.
class DeviceChecker : public ProviderTempBase, public std::enable_shared_from_this<DeviceChecker> {
public:
    static constexpr int CHECK_ACT_TRYES = 3;
    static constexpr bool FILTER_MT_STIMULATOR = true;

    explicit DeviceChecker(std::shared_ptr<SensorAccess> access) : access(std::move(access)) {}

    /// Starts checking the sensors, and raises DeviceScanComplete after the last one. If the list is empty, only
    /// returns false.
    bool StartCheckingDeviceIfNeed(const std::vector<device_sdk::SensorInfo>& infos);
    void StopCheckingDevice();

    /// Returns false if the firmware version or the serial number of the current sensor isn't allowed or can't be read.
    /// Returns true if there is no current sensor, or if it is out of range.
    bool VerifyConnectedFwVerAndSn() const;
    bool CheckSensorFwAndSn(const SensorPtr& sensor) const { return Rules().CheckSensorFwAndSn(sensor); }
    bool IsCurrentDeviceVLSorel() const;
    bool IsDeviceVLSorel(const SensorPtr& sensor) const { return Rules().IsDeviceVLSorel(sensor); }
    bool IsCurrentDeviceMtNext() const;

    static bool IsDeviceIsMtCorrector(const SensorPtr& sensor); ///< returns true if the sensor is also a stimulator
    static bool IsDeviceInfoForVlBlack(const records::DeviceInfo& info);
    static bool IsDeviceInfoForHeadband(const records::DeviceInfo& info);
    static bool IsDeviceInfoForVl2(const records::DeviceInfo& info);
    static bool IsDeviceInfoFor(const records::DeviceInfo& info, const std::vector<records::EDeviceType>& types);
    static bool IsDeviceInfoFor(const records::DeviceInfo& info, records::EDeviceType type) {
        return info.Type == type;
    }
    static bool IsDeviceTypeForPairing(const records::DeviceInfo& info);

    static engine::Routine WaitSensorStateChange(SensorPtr sensor, device_sdk::SensorState target);

protected:
    void OnDeinit() override { StopCheckingDevice(); }

private:
    /// One check of the sensors that a search has found. Owns all objects that its worker thread uses.
    struct CheckTask {
        std::shared_ptr<SensorAccess> access;
        std::shared_ptr<const DeviceConnection> connection;
        std::shared_ptr<DeviceScanner> scanner;
        DeviceAcceptanceRules rules;
        uint64_t scan = 0;
        std::stop_token stop;

        void ScanResultsChecking(const std::vector<device_sdk::SensorInfo>& infos);

    private:
        void Check(const device_sdk::SensorInfo& info, records::EGameDeviceType line);
        SensorPtr Connect(const device_sdk::SensorInfo& info);
        /// Returns an empty string if the sensor is accepted, or if it can't be checked because it has disconnected.
        std::string GetRejectionReason(const device_sdk::SensorInfo& info, records::EGameDeviceType line,
                                       const SensorPtr& sensor);
        std::string VeltraCheckingPayload(const SensorPtr& sensor);
        std::string MiotraCheckingPayload(const device_sdk::SensorInfo& info, const SensorPtr& sensor);
        void Remove(const device_sdk::SensorInfo& info, const std::string& cause, bool isRejected = false);
    };

    void StartScanResultsChecking(const std::vector<device_sdk::SensorInfo>& infos);
    static bool ScanResultsCheckingActionAttempts(const std::function<void()>& action, const std::string& cause);
    DeviceAcceptanceRules Rules() const;

    std::shared_ptr<SensorAccess> access;
    std::stop_source checkingTaskCancelTokenSource{std::nostopstate};
};

} // namespace devices
