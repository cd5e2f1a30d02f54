#pragma once

#include "devices/IDeviceSignalMathSimulationControl.h"
#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"

namespace devices {

/// Where the developers' panels arrive. Its hooks have no effect: sensors are simulated behind the sensor library.
class DeviceSimulator : public ProviderTempBase, public IDeviceSignalMathSimulationControl {
public:
    static constexpr int SIGNAL_MIN = 0;
    static constexpr int SIGNAL_MAX = 100000;

    void DeviceFound(records::EGameDeviceType) {}
    void DeviceFound(const std::vector<device_sdk::SensorFamily>&) {}
    void ConnectToFirstFounded(const std::function<void()>&) {}
    bool SetConnectionStateToLastDevice(EDeviceConnectionState) { return false; }
    void SetCalibrationState(EDeviceCalibrationState) {}
    void SetBatteryValueByState(EDevicePowerState) {}
    void SetBatteryValue(int) {}
    void SetElectrodeState(EDeviceElectrodeState) {}
    void SetResistState(bool, bool, bool, bool) {}
    void SetResistState(double, double, double, double) {}
    void UpSignalValue() {}
    void DownSignalValue() {}

    void ChangeMathValue(int) override {}
    void SetMathValue(int) override {}
    void SetMathSignalQuality(ESignalState) override {}
    void SetMathSignalArtifact(bool) override {}
    void SetMathSpectrumValue(double) override {}

    bool IsEnabled() const;
    /// One made-up sample: 0..1 for a headband, below 0.1 for any other line.
    double GetSignalValue() const;
    std::vector<double> GetSignalValuePack(int packLen) const;
    std::vector<double> GetSimulatedEegCalibrationData(double cbTime, int simulateFreqHz) const;
    static double GetClampedSignalValue(double value);
    static engine::Version GetTestDeviceVersion(bool isSorel);

private:
    double simulateSignalValue = -1; ///< none set
};

} // namespace devices
