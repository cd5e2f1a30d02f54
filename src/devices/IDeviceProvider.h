#pragma once

#include "devices/DeviceStates.h"
#include "devices/DeviceToAppStateList.h"
#include "engine/core/Version.h"
#include "records/DeviceInfo.h"
#include "records/EDeviceSignalFilterType.h"
#include "records/MethodType.h"

#include <functional>
#include <optional>
#include <vector>

namespace devices {

class DeviceSimulator;

/// The interface through which the application uses the sensor. Main thread only, unless noted otherwise.
class IDeviceProvider {
public:
    virtual ~IDeviceProvider() = default;

    virtual DeviceSimulator& simulator() = 0;
    virtual EDeviceConnectionState ConnectionState() const = 0;
    virtual bool IsConnected() const = 0; ///< callable from any thread
    virtual bool SensorNotNull() const = 0; ///< returns true if there is a sensor, even if it isn't connected
    virtual int BatteryValue() const = 0; ///< percent
    virtual EDevicePowerState PowerState() const = 0;
    virtual EDeviceElectrodeState ElectrodeState() const = 0; ///< callable from any thread
    virtual bool IsElectrodeNormal() const = 0; ///< callable from any thread
    virtual double CurrentEmgElectrodeTrigger() const = 0;
    virtual int ChannelsFreq() const = 0; ///< number of values that the signal processing computes per second
    virtual int DeviceFreq() const = 0; ///< samples per second, or -1 if there is no connection
    virtual records::EDeviceSignalFilterType SignalFilterType() const = 0;
    virtual std::vector<records::DeviceInfo> FoundedDevicesInfo() const = 0;
    /// Returns true if the search found a device that the application rejects, for example because of its firmware.
    virtual bool HasRejectedDevices() const = 0;
    /// Returns the device of the latest StartConnecting() call, even if the connection was lost. Returns an empty
    /// record once StartDisconnecting() has disconnected the device.
    virtual records::DeviceInfo DeviceInfo() const = 0;
    virtual bool UseInGameCalibration() const = 0;
    virtual EDeviceCalibrationState CalibrationState() const = 0;
    virtual int CalibrationProgress() const = 0; ///< percent
    virtual bool NeedReCalibration() const = 0;
    virtual bool SignalWindowFilled() const = 0;

    virtual void Update() = 0; ///< call once per frame
    virtual void Deinit() = 0;

    virtual std::optional<engine::Version> ReadFirmwareVersionForConnectedDevice() const = 0;
    /// Starts the signal. If `withState` is true, the signal also restarts after each reconnection. Returns false if
    /// the sensor is out of range.
    virtual bool StartSignal(bool withState) = 0;
    /// Stops the signal. If `withState` is true, the signal no longer restarts after reconnections. Returns false if
    /// the sensor is out of range.
    virtual bool StopSignal(bool withState) = 0;
    virtual void StartConnecting(const records::DeviceInfo& deviceInfo, bool needReConnect,
                                 std::function<void()> onEnd) = 0;
    virtual void StopConnecting() = 0;
    virtual void StartDisconnecting(std::function<void()> onEnd) = 0;
    virtual void DisablePreConnect() = 0;

    virtual void InitChannels(const std::vector<records::MethodType>& forMethods, int additionalWindowSize) = 0;
    virtual void UnsignChannels() = 0;
    virtual void CloseChannels() = 0;
    virtual void SetSignalFilter(records::EDeviceSignalFilterType type) = 0;
    virtual void StartElectrodesConnectionIfCan() = 0;
    virtual void StopElectrodesConnection() = 0;
    virtual void SetEmgSignalElectrodesTrigger(double value) = 0;
    virtual void UpdateEmgSignalElectrodesTrigger() = 0;
    /// Call this when an artifact starts or ends. If the artifact lasts for several seconds, the electrodes are treated
    /// as if they had lost contact. Callable from any thread.
    virtual void OnArtifactChangedReceived(bool isArtifact) = 0;

    /// Searches for the sensor types in `customFilter` for `timeout` seconds. If the filter contains no known type,
    /// searches for all types that the selected training method supports.
    virtual void StartScanWithTimeout(float timeout, const std::vector<records::EDeviceType>& customFilter = {}) = 0;
    virtual void StopScan() = 0;
    virtual void RemoveDeviceToAppState(DeviceToAppState state) = 0;
    virtual void StopCheckingDevice() = 0;

    virtual bool IsDeviceInfoForVlBlack(const records::DeviceInfo& info) const = 0;
    virtual bool IsDeviceInfoForHeadband(const records::DeviceInfo& info) const = 0;
    virtual bool IsDeviceInfoForVl2(const records::DeviceInfo& info) const = 0;
    virtual bool IsCurrentDeviceVLSorel() const = 0;
    virtual bool IsCurrentDeviceMtNext() const = 0;
    virtual bool VerifyDeviceByFwVerAndSn() const = 0;

    virtual void StartCalibration() = 0;
    virtual void ResetReCalibration() = 0;
};

} // namespace devices
