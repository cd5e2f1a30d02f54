#pragma once

#include "device_sdk/ISensor.h"

namespace device_sdk {

/// Searches for sensors, and reports those that it finds.
class IScanner : public IDisposable {
public:
    /// Returns the sensors that the scan has found, even after it has ended.
    virtual std::vector<SensorInfo> Sensors() const = 0;
    virtual SensorsChanged& EventSensorsChanged() = 0;
    virtual void Start() = 0;
    virtual void Stop() = 0;
    /// Creates an object for a discovered sensor without connecting to it. The object's class depends on the sensor's
    /// family. Returns null if the sensor library returns no handle.
    virtual std::shared_ptr<ISensor> CreateSensor(const SensorInfo& sensorInfo) = 0;
};

} // namespace device_sdk
