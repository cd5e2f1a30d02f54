#pragma once

#include "device_sdk/ISensor.h"

namespace device_sdk {

/// Searches for sensors, and reports those that it finds.
class IScanner : public IDisposable {
public:
    /// Returns the found sensors, even after the scan has ended.
    virtual std::vector<SensorInfo> Sensors() const = 0;
    virtual SensorsChanged& EventSensorsChanged() = 0;
    virtual void Start() = 0;
    virtual void Stop() = 0;
    /// Creates an object for a found sensor, but doesn't connect to the sensor. The class of the object depends on the
    /// sensor's family. Returns null if the sensor library returns no handle.
    virtual std::shared_ptr<ISensor> CreateSensor(const SensorInfo& sensorInfo) = 0;
};

} // namespace device_sdk
