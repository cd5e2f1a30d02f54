#pragma once

#include "devices/SensorUtils.h"
#include "devices/simulation/FakeObjectBase.h"
#include "devices/simulation/FakeSensorCommon.h"

#include <memory>

namespace devices::simulation {

/// Base class of simulated sensors, initially within radio range. Developers can change their state and signal.
class FakeSensorBase : public FakeObjectBase,
                       public virtual device_sdk::ISensor,
                       public std::enable_shared_from_this<FakeSensorBase> {
public:
    /// Creates a sensor and calls SignSources(). The constructor can't call it, because shared_from_this() only works
    /// after construction.
    template <class T>
    static std::shared_ptr<T> Create(engine::Guid id, const device_sdk::SensorInfo& info) {
        auto made = std::make_shared<T>(id, info);
        static_cast<FakeSensorBase&>(*made).SignSources();
        return made;
    }

    device_sdk::SensorFamily SensFamily() const override { return sensor->SensFamily(); }
    std::vector<device_sdk::SensorFeature> Features() const override { return sensor->Features(); }
    std::vector<device_sdk::SensorCommand> Commands() const override { return sensor->Commands(); }
    std::vector<device_sdk::ParameterInfo> Parameters() const override { return sensor->Parameters(); }
    std::string Name() const override { return sensor->Name(); }
    void SetName(const std::string& name) override { sensor->SetName(name); }
    device_sdk::SensorState State() const override { return sensor->State(); }
    std::string Address() const override { return sensor->Address(); }
    std::string SerialNumber() const override { return sensor->SerialNumber(); }
    void SetSerialNumber(const std::string& number) override { sensor->SetSerialNumber(number); }
    int32_t BattPower() const override { return sensor->BattPower(); }
    device_sdk::SensorVersion Version() const override { return sensor->Version(); }
    device_sdk::SensorSamplingFrequency SamplingFrequency() const override { return sensor->SamplingFrequency(); }
    device_sdk::SensorGain Gain() const override { return sensor->Gain(); }
    device_sdk::SensorDataOffset DataOffset() const override { return sensor->DataOffset(); }
    device_sdk::SensorFirmwareMode FirmwareMode() const override { return sensor->FirmwareMode(); }
    int32_t ChannelsCount() const override { return sensor->ChannelsCount(); }
    device_sdk::BatteryChanged& EventBatteryChanged() override { return batteryChanged; }
    device_sdk::SensorStateChanged& EventSensorStateChanged() override { return sensorStateChanged; }
    void Connect() override;
    void Disconnect() override;
    bool IsSupportedFeature(device_sdk::SensorFeature feature) const override;
    bool IsSupportedCommand(device_sdk::SensorCommand command) const override;
    bool IsSupportedParameter(device_sdk::SensorParameter parameter) const override;
    void ExecCommand(device_sdk::SensorCommand command) override;
    void Dispose() override;

    void Update() override {}
    void Deinit() override { Dispose(); }

    // Functions that developers use to change the simulated state.

    void SetConnectionState(bool inRange) { inRange ? Connect() : Disconnect(); }
    void SetBatteryValue(int value) { sensor->ChangeBatPower(value); }
    virtual void UpSignal() = 0;
    virtual void DownSignal() = 0;

protected:
    FakeSensorBase(engine::Guid id, const device_sdk::SensorInfo& info, const FakeSensorModel& model);

    /// Subscribes to the signals that the sensor forwards as events.
    virtual void SignSources();
    virtual void OnCustomCommandExecuted(device_sdk::SensorCommand command) = 0;
    virtual void StopAllSignals() = 0;

    template <class T>
    std::shared_ptr<T> Self() {
        return std::dynamic_pointer_cast<T>(shared_from_this());
    }
    [[noreturn]] static void ThrowCommandNotImplemented(device_sdk::SensorCommand command);

    const std::shared_ptr<FakeSensorCommon> sensor;

private:
    // Forward the events of `sensor`. Handlers receive `sensor` as the sender instead of this object. This makes no
    // difference, because the getters of both return the same values.
    void OnBattery(const std::shared_ptr<ISensor>& sender, int32_t value) { batteryChanged(sender, value); }
    void OnState(const std::shared_ptr<ISensor>& sender, device_sdk::SensorState state) {
        sensorStateChanged(sender, state);
    }

    device_sdk::BatteryChanged batteryChanged;
    device_sdk::SensorStateChanged sensorStateChanged;
};

} // namespace devices::simulation
