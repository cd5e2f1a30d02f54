#pragma once

#include "devices/IDeviceSignalMathSimulationControl.h"
#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

namespace devices {

/// Where the developers' panels arrive. Sensors are simulated behind the sensor library, so each hook hands one thing
/// on to its steering.
class DeviceSimulator : public ProviderTempBase, public IDeviceSignalMathSimulationControl {
public:
    static constexpr int SIGNAL_MIN = 0;
    static constexpr int SIGNAL_MAX = 100000;

    /// From now on only such sensors exist.
    void DeviceFound(records::EGameDeviceType deviceType);
    void DeviceFound(const std::vector<device_sdk::SensorFamily>& sensFilter);
    bool SetConnectionStateToLastDevice(EDeviceConnectionState newConnectionState);
    void SetCalibrationState(EDeviceCalibrationState) {} ///< no sensor knows of it
    void SetBatteryValueByState(EDevicePowerState state);
    void SetBatteryValue(int newValue);
    void SetElectrodeState(EDeviceElectrodeState state);
    void SetResistState(bool o1Normal, bool o2Normal, bool t3Normal, bool t4Normal);
    void SetResistState(double o1, double o2, double t3, double t4); ///< ohm; infinite for an electrode that hangs
    void UpSignalValue() { ChangeMathValue(10); }
    void DownSignalValue() { ChangeMathValue(-10); }

    void ChangeMathValue(int delta) override; ///< percent
    void SetMathValue(int value) override;
    void SetMathSignalQuality(ESignalState value) override;
    void SetMathSignalArtifact(bool value) override;
    void SetMathSpectrumValue(double value) override;

    bool IsEnabled() const;
    /// One made-up sample: 0..1 for a headband, below 0.1 for any other line.
    double GetSignalValue() const;
    std::vector<double> GetSignalValuePack(int packLen) const;
    std::vector<double> GetSimulatedEegCalibrationData(double cbTime, int simulateFreqHz) const;
    static double GetClampedSignalValue(double value);
    static engine::Version GetTestDeviceVersion(bool isSorel);

private:
    /// What the simulated user changes to change the signal.
    std::string Strength() const;

    double simulateSignalValue = -1; ///< none set
};

} // namespace devices
