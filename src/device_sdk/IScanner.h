#pragma once

#include "device_sdk/ISensor.h"

namespace device_sdk {

/// Looks for sensors.
class IScanner : public IDisposable {
public:
    /// What was found, also after the scan.
    virtual std::vector<SensorInfo> Sensors() const = 0;
    virtual SensorsChanged& EventSensorsChanged() = 0;
    virtual void Start() = 0;
    virtual void Stop() = 0;
    /// The sensor of a record, not yet connected, in the class of its family; null when the library has none.
    virtual std::shared_ptr<ISensor> CreateSensor(const SensorInfo& sensorInfo) = 0;
};

} // namespace device_sdk
