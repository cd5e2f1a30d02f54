#pragma once

#include "device_sdk/SDKEvents.h"

/// Optional capabilities of sensors. Use dynamic_cast to find out whether a sensor has one.
namespace device_sdk {

/// A sensor whose records have a named field for each of its four electrodes: O1, O2, T3 and T4.
class IFourElectrodes {
public:
    virtual ~IFourElectrodes() = default;
    virtual VeltraResistDataRecived& EventVeltraResistDataRecived() = 0;
    virtual VeltraSignalDataRecived& EventVeltraSignalDataRecived() = 0;
};

class ISettableGain {
public:
    virtual ~ISettableGain() = default;
    virtual SensorGain Gain() const = 0;
    virtual void SetGain(SensorGain gain) = 0;
};

class IMEMS {
public:
    virtual ~IMEMS() = default;
    virtual MEMSDataRecived& EventMEMSDataRecived() = 0;
    virtual SensorSamplingFrequency SamplingFrequencyMEMS() const = 0;
};

class IFRG {
public:
    virtual ~IFRG() = default;
    virtual FPGDataRecived& EventFPGDataRecived() = 0;
    virtual SensorSamplingFrequency SamplingFrequencyFPG() const = 0;
    virtual IrAmplitude IrAmplitudeFPGSensor() const = 0;
    virtual void SetIrAmplitudeFPGSensor(IrAmplitude amplitude) = 0;
    virtual RedAmplitude RedAmplitudeFPGSensor() const = 0;
    virtual void SetRedAmplitudeFPGSensor(RedAmplitude amplitude) = 0;
};

class IAmpMode {
public:
    virtual ~IAmpMode() = default;
    virtual SensorAmpModeChanged& EventSensorAmpModeChanged() = 0;
    virtual SensorAmpMode AmpMode() const = 0;
};

class IGyroAccSens {
public:
    virtual ~IGyroAccSens() = default;
    virtual SensorAccelerometerSensitivity AccSens() const = 0;
    virtual void SetAccSens(SensorAccelerometerSensitivity sensitivity) = 0;
    virtual SensorGyroscopeSensitivity GyroSens() const = 0;
    virtual void SetGyroSens(SensorGyroscopeSensitivity sensitivity) = 0;
};

class IPingOrnaly {
public:
    virtual ~IPingOrnaly() = default;
    /// Adds the marker to the next sample.
    virtual void PingOrnaly(uint8_t marker) = 0;
};

class IFrequencyResist {
public:
    virtual ~IFrequencyResist() = default;
    virtual SensorSamplingFrequency SamplingFrequencyResist() const = 0;
};

} // namespace device_sdk
