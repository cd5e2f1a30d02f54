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
    virtual bool IsConnected() const = 0;
    virtual bool SensorNotNull() const = 0; ///< returns true if there is a sensor, even if it isn't connected
    virtual int BatteryValue() const = 0; ///< percent
    virtual EDevicePowerState PowerState() const = 0;
    virtual EDeviceElectrodeState ElectrodeState() const = 0;
    virtual bool IsElectrodeNormal() const = 0;
    virtual double CurrentEmgElectrodeTrigger() const = 0;
    virtual int ChannelsFreq() const = 0; ///< values per second
    virtual int DeviceFreq() const = 0; ///< samples per second, or -1 if there is no connection
    virtual records::EDeviceSignalFilterType SignalFilterType() const = 0;
    virtual std::vector<records::DeviceInfo> FoundedDevicesInfo() const = 0;
    virtual bool HasRefusedDevices() const = 0; ///< returns true if the search found devices that can't be used
    virtual records::DeviceInfo DeviceInfo() const = 0; ///< the latest device, even if lost; empty after disconnecting
    virtual bool UseInGameCalibration() const = 0;
    virtual EDeviceCalibrationState CalibrationState() const = 0;
    virtual int CalibrationProgress() const = 0; ///< percent
    virtual bool NeedReCalibration() const = 0;
    virtual bool SignalWindowFilled() const = 0;

    virtual void Update() = 0; ///< call once per frame
    virtual void Deinit() = 0;

    virtual std::optional<engine::Version> ReadFirmwareVersionForConnectedDevice() const = 0;
    /// StartSignal() and StopSignal() return false if the sensor is out of range. If `withState` is true, they also set
    /// whether the signal starts again after a reconnection.
    virtual bool StartSignal(bool withState) = 0;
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
    /// Reports the start or end of an artifact. If the artifact lasts for several seconds, the electrodes are treated
    /// as lost. Callable from any thread.
    virtual void OnArtifactChangedReceived(bool isArtifact) = 0;

    /// Searches for `timeout` seconds. Finds the types in `customFilter`, or those of the selected method if
    /// `customFilter` contains no known type.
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
