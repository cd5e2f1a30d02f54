#pragma once

#include "device_sdk/ISensor.h"

namespace device_sdk {

/// Searches for sensors.
class IScanner : public IDisposable {
public:
    /// Returns the found sensors, also after the scan.
    virtual std::vector<SensorInfo> Sensors() const = 0;
    virtual SensorsChanged& EventSensorsChanged() = 0;
    virtual void Start() = 0;
    virtual void Stop() = 0;
    /// Creates the sensor of a record, in the class of its family. It isn't connected yet. Returns null if the library
    /// has none.
    virtual std::shared_ptr<ISensor> CreateSensor(const SensorInfo& sensorInfo) = 0;
};

} // namespace device_sdk
