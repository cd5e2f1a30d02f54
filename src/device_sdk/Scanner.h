#pragma once

#include "device_sdk/CallbackTargetId.h"
#include "device_sdk/IScanner.h"
#include "device_sdk/ISDKApi.h"

#include <atomic>

namespace device_sdk {

class Scanner : public IScanner, public std::enable_shared_from_this<Scanner> {
public:
    /// Creates a scanner that finds sensors of the given families. If the list is empty, it finds nothing. Throws an
    /// SDKException on failure.
    static std::shared_ptr<Scanner> Create(const std::vector<SensorFamily>& filters);

    void Dispose() override;
    std::vector<SensorInfo> Sensors() const override;
    SensorsChanged& EventSensorsChanged() override { return sensorsChanged; }
    void Start() override;
    void Stop() override;
    std::shared_ptr<ISensor> CreateSensor(const SensorInfo& sensorInfo) override;

private:
    Scanner() = default;
    void Register(const std::vector<SensorFamily>& filters);
    static void SensorsCallback(SdkHandle, const synaptasdk2::SensorInfo* sensors, intptr_t count, void* user);

    std::atomic<bool> disposed = false;
    std::atomic<SdkHandle> scannerPtr = 0;
    CallbackTargetId targetId;
    SdkHandle sensorsRegistration = 0;
    SensorsChanged sensorsChanged;
};

} // namespace device_sdk
