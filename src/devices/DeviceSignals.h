#pragma once

#include "devices/DeviceStates.h"
#include "framework/Signal.h"
#include "framework/Singleton.h"
#include "records/EFrameZoneType.h"

namespace devices {

/// Sensor events. Some are raised on the sensor's thread; main-thread objects must subscribe to these through
/// engine::RelayToMainThread.
class DeviceSignals : public framework::Singleton<DeviceSignals> {
public:
    framework::Signal<> DeviceScanComplete;
    framework::Signal<> DeviceConnected;
    framework::Signal<> DeviceConnectionFail;
    framework::Signal<> DeviceDisconnected;
    framework::Signal<> DeviceConnectionTryFailed;
    framework::Signal<> DeviceElectrodesSetFail;
    /// Raised on the sensor's thread, with the resistances of the electrodes O1, O2, T3 and T4 in ohms.
    framework::Signal<double, double, double, double> ResistanceReceived;
    framework::Signal<EResistanceState, EResistanceState, EResistanceState, EResistanceState>
        ResistanceStatesReceived; ///< raised on the sensor's thread
    framework::Signal<> ElectrodesStartReceive;
    framework::Signal<> ElectrodesStopReceive;
    framework::Signal<int> DevicePowerValueChanged; ///< battery charge in percent; can be raised on the sensor's thread
};

/// Sensor state events for screens and games. Raised on the main thread, unless noted otherwise.
class DeviceDataSignals : public framework::Singleton<DeviceDataSignals> {
public:
    framework::Signal<EDeviceConnectionState> DeviceConnectionStateChanged;
    framework::Signal<EDevicePowerState> DevicePowerStateChanged; ///< can be raised on the sensor's thread
    framework::Signal<EDeviceElectrodeState> DeviceElectrodeStateChanged;
    framework::Signal<ESignalState> DeviceSignalQualityChanged;
    framework::Signal<bool> DeviceArtifactIsActiveChanged;
    framework::Signal<int> CalibrationProgressChanged; ///< percent
    framework::Signal<ECalibrationStatus> CalibrationStatusChanged;
    framework::Signal<EDeviceCalibrationState> DeviceCalibrationStateChanged;
    framework::Signal<records::EFrameZoneType> DeviceFrameZoneTypeChange;
};

} // namespace devices
