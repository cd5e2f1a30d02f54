#pragma once

#include "device_sdk/IDisposable.h"
#include "device_sdk/SDKEvents.h"

namespace device_sdk {

/// The interface of all sensors. Functions throw an SDKException if communication with the sensor fails, except
/// SensFamily(), ChannelsCount() and the IsSupported functions.
class ISensor : public IDisposable {
public:
    virtual SensorFamily SensFamily() const = 0;
    virtual std::vector<SensorFeature> Features() const = 0;
    virtual std::vector<SensorCommand> Commands() const = 0;
    virtual std::vector<ParameterInfo> Parameters() const = 0;
    virtual std::string Name() const = 0;
    virtual void SetName(const std::string& name) = 0;
    virtual SensorState State() const = 0; ///< StateInRange means connected
    virtual std::string Address() const = 0;
    virtual std::string SerialNumber() const = 0;
    virtual void SetSerialNumber(const std::string& serialNumber) = 0;
    virtual int32_t BattPower() const = 0; ///< percent
    virtual SensorVersion Version() const = 0;
    virtual SensorSamplingFrequency SamplingFrequency() const = 0;
    virtual SensorGain Gain() const = 0;
    virtual SensorDataOffset DataOffset() const = 0;
    virtual SensorFirmwareMode FirmwareMode() const = 0;
    virtual int32_t ChannelsCount() const = 0;

    virtual BatteryChanged& EventBatteryChanged() = 0;
    virtual SensorStateChanged& EventSensorStateChanged() = 0;

    /// Connects the sensor. Blocks until the sensor is connected or the attempt has failed, so call it on worker
    /// threads only.
    virtual void Connect() = 0;
    virtual void Disconnect() = 0;
    virtual bool IsSupportedFeature(SensorFeature feature) const = 0;
    virtual bool IsSupportedCommand(SensorCommand command) const = 0;
    virtual bool IsSupportedParameter(SensorParameter parameter) const = 0;
    virtual void ExecCommand(SensorCommand command) = 0;
};

} // namespace device_sdk
