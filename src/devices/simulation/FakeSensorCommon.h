#pragma once

#include "device_sdk/ISensor.h"
#include "devices/simulation/FakeSensorSettings.h"

#include <atomic>
#include <optional>

namespace devices::simulation {

/// The properties and state that all simulated sensors have. Implements the complete sensor interface, so that
/// FakeSensorBase can forward its calls to this class.
class FakeSensorCommon : public device_sdk::ISensor, public std::enable_shared_from_this<FakeSensorCommon> {
public:
    static constexpr int CON_STATE_DELAY = 10; ///< milliseconds until Connect() and Disconnect() take effect

    FakeSensorCommon(const device_sdk::SensorInfo& info, const FakeSensorModel& model);

    device_sdk::SensorFamily SensFamily() const override { return family; }
    std::vector<device_sdk::SensorFeature> Features() const override { return model.features; }
    std::vector<device_sdk::SensorCommand> Commands() const override { return model.commands; }
    std::vector<device_sdk::ParameterInfo> Parameters() const override { return parametersInfo; }
    std::string Name() const override;
    void SetName(const std::string& value) override;
    device_sdk::SensorState State() const override { return state; }
    std::string Address() const override { return address; }
    std::string SerialNumber() const override;
    void SetSerialNumber(const std::string& value) override;
    int32_t BattPower() const override { return battPower; }
    device_sdk::SensorVersion Version() const override { return model.settings.version; }
    device_sdk::SensorSamplingFrequency SamplingFrequency() const override { return samplingFrequency; }
    device_sdk::SensorGain Gain() const override { return gain; }
    device_sdk::SensorDataOffset DataOffset() const override { return dataOffset; }
    device_sdk::SensorFirmwareMode FirmwareMode() const override { return firmwareMode; }
    int32_t ChannelsCount() const override { return model.channelsCount; }
    device_sdk::BatteryChanged& EventBatteryChanged() override { return batteryChanged; }
    device_sdk::SensorStateChanged& EventSensorStateChanged() override { return sensorStateChanged; }

    // Connect() and Disconnect() change the state and raise its event on the main thread, after CON_STATE_DELAY.
    void Connect() override { ChangeStateAfterDelay(device_sdk::SensorState::StateInRange); }
    void Disconnect() override { ChangeStateAfterDelay(device_sdk::SensorState::StateOutOfRange); }
    bool IsSupportedFeature(device_sdk::SensorFeature feature) const override;
    bool IsSupportedCommand(device_sdk::SensorCommand command) const override;
    bool IsSupportedParameter(device_sdk::SensorParameter parameter) const override;
    void ExecCommand(device_sdk::SensorCommand command) override; ///< always throws
    void Dispose() override;

    void ChangeBatPower(int value); ///< sets the charge in percent, clamped to 0..100
    void ChangeSensorState(device_sdk::SensorState value);
    std::optional<device_sdk::SensorParamAccess> GetParameterAccess(device_sdk::SensorParameter parameter) const;
    bool IsParameterSupportedRead(device_sdk::SensorParameter parameter) const;
    bool IsParameterSupportedWrite(device_sdk::SensorParameter parameter) const;

    static device_sdk::ParameterInfo CreateParamInfo(device_sdk::SensorParameter param,
                                                     device_sdk::SensorParamAccess access) {
        return {param, access};
    }
    template <class T>
    static std::vector<T> GetArray(std::vector<T> arr1, const std::vector<T>& arr2) {
        arr1.insert(arr1.end(), arr2.begin(), arr2.end());
        return arr1;
    }

    // Changing these values raises no event.

    std::atomic<device_sdk::SensorSamplingFrequency> samplingFrequency;
    std::atomic<device_sdk::SensorGain> gain;
    std::atomic<device_sdk::SensorDataOffset> dataOffset;
    std::atomic<device_sdk::SensorFirmwareMode> firmwareMode;

private:
    void ChangeStateAfterDelay(device_sdk::SensorState value);

    const FakeSensorModel model;
    const device_sdk::SensorFamily family;
    const std::string address;
    std::vector<device_sdk::SensorParameter> parameters;
    std::vector<device_sdk::ParameterInfo> parametersInfo;
    mutable std::mutex mutex; ///< guards name and serialNumber
    std::string name;
    std::string serialNumber;
    std::atomic<device_sdk::SensorState> state;
    std::atomic<int32_t> battPower;
    device_sdk::BatteryChanged batteryChanged;
    device_sdk::SensorStateChanged sensorStateChanged;
};

} // namespace devices::simulation
