#pragma once

#include "device_sdk/CallbackTargetId.h"
#include "device_sdk/ISensor.h"
#include "device_sdk/SDKApiFactory.h"
#include "engine/core/Log.h"

#include <atomic>

namespace device_sdk {

/// A sensor that is controlled through the sensor library. Getters query the device on every call.
class Sensor : public virtual ISensor, public std::enable_shared_from_this<Sensor> {
public:
    explicit Sensor(SdkHandle sensorPtr) : sensorPtr(sensorPtr) {}

    /// Creates a sensor that owns a library handle, and registers its callbacks. Dispose() and the destructor release
    /// both. They are also released if this function throws.
    template <class T>
    static std::shared_ptr<T> Create(SdkHandle sensorPtr) {
        std::shared_ptr<T> sensor(new T(sensorPtr), Release<T>);
        static_cast<Sensor&>(*sensor).Register();
        return sensor;
    }

    void Dispose() final;

    SensorFamily SensFamily() const override;
    std::vector<SensorFeature> Features() const override;
    std::vector<SensorCommand> Commands() const override;
    std::vector<ParameterInfo> Parameters() const override;
    std::string Name() const override;
    void SetName(const std::string& name) override;
    SensorState State() const override;
    std::string Address() const override;
    std::string SerialNumber() const override;
    void SetSerialNumber(const std::string& serialNumber) override;
    int32_t BattPower() const override;
    int32_t BattVoltage() const;
    SensorVersion Version() const override;
    SensorSamplingFrequency SamplingFrequency() const override;
    SensorGain Gain() const override;
    SensorDataOffset DataOffset() const override;
    SensorFirmwareMode FirmwareMode() const override;
    int32_t ChannelsCount() const override;

    BatteryChanged& EventBatteryChanged() override { return batteryChanged; }
    BatteryChanged& EventBatteryVoltageChanged() { return batteryVoltageChanged; }
    SensorStateChanged& EventSensorStateChanged() override { return sensorStateChanged; }

    void Connect() override;
    void Disconnect() override;
    bool IsSupportedFeature(SensorFeature feature) const override;
    bool IsSupportedCommand(SensorCommand command) const override;
    bool IsSupportedParameter(SensorParameter parameter) const override;
    void ExecCommand(SensorCommand command) override;

    SdkHandle Handle() const { return sensorPtr; }

protected:
    /// These functions register and remove the library callbacks that this sensor model supports. Overrides of
    /// Register() call the base class first; overrides of Unregister() call it last.
    virtual void Register();
    virtual void Unregister();

    template <class T>
    using ReadOperation = uint8_t (ISDKApi::*)(SdkHandle, T&, OpStatus&);

    template <class T>
    T Read(ReadOperation<T> operation) const {
        T value{};
        Call(operation, value);
        return value;
    }

    /// Calls a library function with the sensor's handle, the arguments and a status record. Throws an SDKException if
    /// it fails.
    template <class... Parameters, class... Args>
    void Call(uint8_t (ISDKApi::*operation)(SdkHandle, Parameters...), Args&&... args) const {
        OpStatus status;
        uint8_t result = (SDKApiFactory::Inst().*operation)(sensorPtr, std::forward<Args>(args)..., status);
        SDKApiFactory::ThrowIfError(status, result);
    }

    template <class Function>
    void Add(uint8_t (ISDKApi::*operation)(SdkHandle, Function, SdkHandle&, uintptr_t, OpStatus&),
             std::type_identity_t<Function> callback, SdkHandle& registration, const CallbackTargetId& targetId) {
        Call(operation, callback, registration, targetId.Value());
    }

    /// Removes a callback or frees a handle, and sets `registration` to 0. Has no effect if it is already 0.
    static void Remove(void (ISDKApi::*operation)(SdkHandle), SdkHandle& registration);

    /// Calls `work` with the sensor that a library callback belongs to. Logs exceptions, because they must not reach
    /// the library.
    template <class T, class Work>
    static void WithSensor(const void* user, Work work) noexcept {
        engine::RunGuarded("A handler of a sensor event failed", [&] {
            if (auto sensor = CallbackTargetId::Resolve<T>(user))
                work(*sensor, std::shared_ptr<ISensor>(sensor));
        });
    }

private:
    template <class T>
    static void Release(T* sensor) {
        sensor->Dispose();
        delete sensor;
    }

    static void BatteryCallback(SdkHandle, int32_t battPower, void* user);
    static void BatteryVoltageCallback(SdkHandle, int32_t battVoltage, void* user);
    static void ConnectionStateCallback(SdkHandle, SensorState state, void* user);

    std::atomic<bool> disposed = false;
    std::atomic<SdkHandle> sensorPtr; ///< 0 after Dispose(), so that every call fails
    CallbackTargetId targetId;
    SdkHandle batteryRegistration = 0;
    SdkHandle batteryVoltageRegistration = 0;
    SdkHandle connectionStateRegistration = 0;
    BatteryChanged batteryChanged;
    BatteryChanged batteryVoltageChanged;
    SensorStateChanged sensorStateChanged;
};

} // namespace device_sdk
