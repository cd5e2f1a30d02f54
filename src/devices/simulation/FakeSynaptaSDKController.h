#pragma once

#include "device_sdk/IScanner.h"
#include "devices/simulation/FakeVeltraSorelDataSignal.h"

#include <memory>

namespace devices::simulation {

/// Controls simulated scanners and sensors. Functions throw if they are called with a real scanner or sensor, or with
/// a sensor of the wrong type.
class FakeSynaptaSDKController {
public:
    using ScannerPtr = std::shared_ptr<device_sdk::IScanner>;
    using Sensor = std::shared_ptr<device_sdk::ISensor>;

    static ScannerPtr CreateScanner(const std::vector<device_sdk::SensorFamily>& filter);
    static void SetScannerFoundResult(const ScannerPtr& scanner,
                                      const std::vector<device_sdk::SensorFamily>& sensorTypes);

    static void SetConnectionState(const Sensor& sensor, bool inRange);
    static void SetPowerValue(const Sensor& sensor, int value);
    static void SetMiotraElectrodeState(const Sensor& sensor, bool inRange);
    static void SetVeltraElectrodeState(const Sensor& sensor, bool o1, bool o2, bool t3, bool t4);
    static void SetVeltraElectrodeStateValues(const Sensor& sensor, double o1, double o2, double t3, double t4);
    static void SetVeltraSorelEegSignalPreset(const Sensor& sensor, ECalibrationStagePreset type);
    static void SetVeltraSorelEmgChannelState(const Sensor& sensor, bool isNormal);
    static void UpSignal(const Sensor& sensor);
    static void DownSignal(const Sensor& sensor);
};

} // namespace devices::simulation
