#pragma once

#include "devices/IDeviceSignalMathSimulationControl.h"
#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

namespace devices {

/// Controls the simulated sensors, for the simulation panels that developers use. Most functions only send a command to
/// the sensor library, which simulates the sensors.
class DeviceSimulator : public ProviderTempBase, public IDeviceSignalMathSimulationControl {
public:
    static constexpr int SIGNAL_MIN = 0;
    static constexpr int SIGNAL_MAX = 100000;

    /// Replaces all simulated sensors with sensors of this type.
    void DeviceFound(records::EGameDeviceType deviceType);
    void DeviceFound(const std::vector<device_sdk::SensorFamily>& sensFilter);
    bool SetConnectionStateToLastDevice(EDeviceConnectionState newConnectionState);
    void SetCalibrationState(EDeviceCalibrationState) {} ///< does nothing, because sensors have no calibration state
    void SetBatteryValueByState(EDevicePowerState state);
    void SetBatteryValue(int newValue);
    void SetElectrodeState(EDeviceElectrodeState state);
    void SetResistState(bool o1Normal, bool o2Normal, bool t3Normal, bool t4Normal);
    void SetResistState(double o1, double o2, double t3, double t4); ///< ohms; infinity means no contact
    void UpSignalValue() { ChangeMathValue(10); }
    void DownSignalValue() { ChangeMathValue(-10); }

    void ChangeMathValue(int delta) override; ///< adds `delta` percent to the strength of the simulated signal
    void SetMathValue(int value) override;
    void SetMathSignalQuality(ESignalState value) override;
    void SetMathSignalArtifact(bool value) override;
    void SetMathSpectrumValue(double value) override;

    bool IsEnabled() const;
    /// Returns a sample of the simulated signal. Samples are 0..1 for a headband, and 0..0.1 for other devices.
    double GetSignalValue() const;
    std::vector<double> GetSignalValuePack(int packLen) const;
    std::vector<double> GetSimulatedEegCalibrationData(double cbTime, int simulateFreqHz) const;
    static double GetClampedSignalValue(double value);
    static engine::Version GetTestDeviceVersion(bool isSorel);

private:
    /// Returns "relax " for a headband, otherwise "tension ". Append the new strength or a change such as "+0.1", and
    /// send the command to the sensor library.
    std::string MathValueCommandPrefix() const;

    /// Strength of the samples that GetSignalValue() returns, up to SIGNAL_MAX. If 0 or less, the samples are random.
    double simulateSignalValue = -1;
};

} // namespace devices
