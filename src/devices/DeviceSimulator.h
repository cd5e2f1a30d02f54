#pragma once

#include "devices/IDeviceSignalMathSimulationControl.h"
#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

namespace devices {

/// The interface for developer panels. Most functions only send a command to the sensor library, which simulates the
/// sensors.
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

    void ChangeMathValue(int delta) override; ///< change in percent
    void SetMathValue(int value) override;
    void SetMathSignalQuality(ESignalState value) override;
    void SetMathSignalArtifact(bool value) override;
    void SetMathSpectrumValue(double value) override;

    bool IsEnabled() const;
    /// Returns a simulated sample, which is 0..1 for a headband and 0..0.1 for other devices.
    double GetSignalValue() const;
    std::vector<double> GetSignalValuePack(int packLen) const;
    std::vector<double> GetSimulatedEegCalibrationData(double cbTime, int simulateFreqHz) const;
    static double GetClampedSignalValue(double value);
    static engine::Version GetTestDeviceVersion(bool isSorel);

private:
    /// Returns the command that changes the simulated signal: relaxation for a headband, muscle tension for other
    /// devices.
    std::string Strength() const;

    double simulateSignalValue = -1; ///< level of the simulated samples; if it is 0 or less, they are random
};

} // namespace devices
