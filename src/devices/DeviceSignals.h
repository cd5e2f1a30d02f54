#pragma once

#include "devices/DeviceStates.h"
#include "framework/Signal.h"
#include "framework/Singleton.h"
#include "records/EFrameZoneType.h"

namespace devices {

/// Events of sensors. Each is raised on the thread where it occurs. Main-thread objects subscribe through
/// engine::RelayToMain to those of the sensor's thread.
class DeviceSignals : public framework::Singleton<DeviceSignals> {
public:
    framework::Signal<> DeviceScanComplete;
    framework::Signal<> DeviceConnected;
    framework::Signal<> DeviceConnectionFail;
    framework::Signal<> DeviceDisconnected;
    framework::Signal<> DeviceConnectionTryFailed;
    framework::Signal<> DeviceElectrodesSetFail;
    framework::Signal<double, double, double, double> ResistanceReceived; ///< O1, O2, T3, T4 in ohm; sensor's thread
    framework::Signal<EResistanceState, EResistanceState, EResistanceState, EResistanceState>
        ResistanceStatesReceived; ///< sensor's thread
    framework::Signal<> ElectrodesStartReceive;
    framework::Signal<> ElectrodesStopReceive;
    framework::Signal<int> DevicePowerValueChanged; ///< percent; sensor's thread
};

/// State changes of the sensor, for screens and games.
class DeviceDataSignals : public framework::Singleton<DeviceDataSignals> {
public:
    framework::Signal<EDeviceConnectionState> DeviceConnectionStateChanged;
    framework::Signal<EDevicePowerState> DevicePowerStateChanged; ///< sensor's thread
    framework::Signal<EDeviceElectrodeState> DeviceElectrodeStateChanged;
    framework::Signal<ESignalState> DeviceSignalQualityChanged;
    framework::Signal<bool> DeviceArtifactIsActiveChanged;
    framework::Signal<int> CalibrationProgressChanged; ///< 0..100
    framework::Signal<ECalibrationStatus> CalibrationStatusChanged;
    framework::Signal<EDeviceCalibrationState> DeviceCalibrationStateChanged;
    framework::Signal<records::EFrameZoneType> DeviceFrameZoneTypeChange;
};

} // namespace devices
