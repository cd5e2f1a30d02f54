#pragma once

#include "device_sdk/ISensor.h"

namespace device_sdk {

/// Searches for sensors.
class IScanner : public IDisposable {
public:
    /// Returns the found sensors, even after the scan has ended.
    virtual std::vector<SensorInfo> Sensors() const = 0;
    virtual SensorsChanged& EventSensorsChanged() = 0;
    virtual void Start() = 0;
    virtual void Stop() = 0;
    /// Creates the object for a found sensor, without connecting the sensor. The class depends on the sensor's family.
    /// Returns null if the library returns no sensor.
    virtual std::shared_ptr<ISensor> CreateSensor(const SensorInfo& sensorInfo) = 0;
};

} // namespace device_sdk
