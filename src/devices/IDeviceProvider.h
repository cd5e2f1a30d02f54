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

/// The sensor, as the rest of the application reaches it. On the main thread.
class IDeviceProvider {
public:
    virtual ~IDeviceProvider() = default;

    virtual DeviceSimulator& simulator() = 0;
    virtual EDeviceConnectionState ConnectionState() const = 0;
    virtual bool IsConnected() const = 0;
    virtual bool SensorNotNull() const = 0; ///< there is a sensor, connected or not
    virtual int BatteryValue() const = 0; ///< percent
    virtual EDevicePowerState PowerState() const = 0;
    virtual EDeviceElectrodeState ElectrodeState() const = 0;
    virtual bool IsElectrodeNormal() const = 0;
    virtual double CurrentEmgElectrodeTrigger() const = 0;
    virtual int ChannelsFreq() const = 0; ///< values a second
    virtual int DeviceFreq() const = 0; ///< samples a second; -1 while not connected
    virtual records::EDeviceSignalFilterType SignalFilterType() const = 0;
    virtual std::vector<records::DeviceInfo> FoundedDevicesInfo() const = 0;
    virtual bool HasRefusedDevices() const = 0; ///< the search found some that can't be used
    virtual records::DeviceInfo DeviceInfo() const = 0; ///< of the current or last connection
    virtual bool UseInGameCalibration() const = 0;
    virtual EDeviceCalibrationState CalibrationState() const = 0;
    virtual int CalibrationProgress() const = 0; ///< 0..100
    virtual bool NeedReCalibration() const = 0;
    virtual bool SignalWindowFilled() const = 0;

    virtual void Update() = 0; ///< once a frame
    virtual void Deinit() = 0;

    virtual std::optional<engine::Version> ReadFirmwareVersionForConnectedDevice() const = 0;
    /// Both answer whether the sensor was in range. With `withState`, the signal is to come back with the sensor.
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
    /// The signal is disturbed, or no longer. What lasts stands for lost electrodes. Any thread.
    virtual void OnArtifactChangedReceived(bool isArtifact) = 0;

    /// Without a filter that names known families, those of the selected method are searched.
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
