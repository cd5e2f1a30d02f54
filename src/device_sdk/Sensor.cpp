#include "device_sdk/Sensor.h"

namespace device_sdk {

void Sensor::Register() {
    targetId.Register(weak_from_this());
    if (IsSupportedParameter(SensorParameter::ParameterBattPower))
        Add(&ISDKApi::AddBatteryCallback, BatteryCallback, batteryRegistration, targetId);
    if (IsSupportedParameter(SensorParameter::ParameterBattVoltage))
        Add(&ISDKApi::AddBatteryVoltageCallback, BatteryVoltageCallback, batteryVoltageRegistration, targetId);
    Add(&ISDKApi::AddConnectionStateCallback, ConnectionStateCallback, connectionStateRegistration, targetId);
}

void Sensor::Unregister() {
    Remove(&ISDKApi::RemoveBatteryCallback, batteryRegistration);
    Remove(&ISDKApi::RemoveBatteryVoltageCallback, batteryVoltageRegistration);
    Remove(&ISDKApi::RemoveConnectionStateCallback, connectionStateRegistration);
}

void Sensor::Dispose() {
    if (disposed.exchange(true))
        return;
    Unregister();
    SdkHandle handle = sensorPtr.exchange(0);
    Remove(&ISDKApi::FreeSensor, handle);
    targetId.Unregister();
}

void Sensor::Remove(void (ISDKApi::*operation)(SdkHandle), SdkHandle& registration) {
    try {
        (SDKApiFactory::Inst().*operation)(std::exchange(registration, 0));
    } catch (const std::exception&) {
        // The library is missing, so there is nothing to release.
    }
}

void Sensor::BatteryCallback(SdkHandle, int32_t battPower, void* user) {
    WithSensor<Sensor>(user, [&](Sensor& self, auto sensor) { self.batteryChanged(sensor, battPower); });
}

void Sensor::BatteryVoltageCallback(SdkHandle, int32_t battVoltage, void* user) {
    WithSensor<Sensor>(user, [&](Sensor& self, auto sensor) { self.batteryVoltageChanged(sensor, battVoltage); });
}

void Sensor::ConnectionStateCallback(SdkHandle, SensorState state, void* user) {
    WithSensor<Sensor>(user, [&](Sensor& self, auto sensor) { self.sensorStateChanged(sensor, state); });
}

/// Reads a list from the sensor, such as its commands. The list has the length that `countOf` returns, even if `read`
/// fills fewer entries.
template <class T>
static std::vector<T> List(SdkHandle sensor, int32_t (ISDKApi::*countOf)(SdkHandle),
                           uint8_t (ISDKApi::*read)(SdkHandle, std::vector<T>&, int32_t&, OpStatus&)) {
    auto& api = SDKApiFactory::Inst();
    int32_t count = std::max((api.*countOf)(sensor), 0);
    auto items = std::vector<T>(size_t(count));
    OpStatus status;
    uint8_t result = (api.*read)(sensor, items, count, status);
    SDKApiFactory::ThrowIfError(status, result);
    return items;
}

std::vector<SensorFeature> Sensor::Features() const {
    return List(sensorPtr, &ISDKApi::GetFeaturesCountSensor, &ISDKApi::GetFeaturesSensor);
}

std::vector<SensorCommand> Sensor::Commands() const {
    return List(sensorPtr, &ISDKApi::GetCommandsCountSensor, &ISDKApi::GetCommandsSensor);
}

std::vector<ParameterInfo> Sensor::Parameters() const {
    return List(sensorPtr, &ISDKApi::GetParametersCountSensor, &ISDKApi::GetParametersSensor);
}

SensorFamily Sensor::SensFamily() const {
    return SDKApiFactory::Inst().GetFamilySensor(sensorPtr);
}
int32_t Sensor::ChannelsCount() const {
    return SDKApiFactory::Inst().GetChannelsCountSensor(sensorPtr);
}

bool Sensor::IsSupportedFeature(SensorFeature feature) const {
    return SDKApiFactory::Inst().IsSupportedFeatureSensor(sensorPtr, feature) == 1;
}

bool Sensor::IsSupportedCommand(SensorCommand command) const {
    return SDKApiFactory::Inst().IsSupportedCommandSensor(sensorPtr, command) == 1;
}

bool Sensor::IsSupportedParameter(SensorParameter parameter) const {
    return SDKApiFactory::Inst().IsSupportedParameterSensor(sensorPtr, parameter) == 1;
}

std::string Sensor::Name() const {
    return Read(&ISDKApi::ReadNameSensor);
}
void Sensor::SetName(const std::string& name) {
    Call(&ISDKApi::WriteNameSensor, name);
}
SensorState Sensor::State() const {
    return Read(&ISDKApi::ReadStateSensor);
}
std::string Sensor::Address() const {
    return Read(&ISDKApi::ReadAddressSensor);
}
std::string Sensor::SerialNumber() const {
    return Read(&ISDKApi::ReadSerialNumberSensor);
}
void Sensor::SetSerialNumber(const std::string& number) {
    Call(&ISDKApi::WriteSerialNumberSensor, number);
}
int32_t Sensor::BattPower() const {
    return Read(&ISDKApi::ReadBattPowerSensor);
}
int32_t Sensor::BattVoltage() const {
    return Read(&ISDKApi::ReadBattVoltageSensor);
}
SensorVersion Sensor::Version() const {
    return Read(&ISDKApi::ReadVersionSensor);
}
SensorSamplingFrequency Sensor::SamplingFrequency() const {
    return Read(&ISDKApi::ReadSamplingFrequencySensor);
}
SensorGain Sensor::Gain() const {
    return Read(&ISDKApi::ReadGainSensor);
}
SensorDataOffset Sensor::DataOffset() const {
    return Read(&ISDKApi::ReadDataOffsetSensor);
}
SensorFirmwareMode Sensor::FirmwareMode() const {
    return Read(&ISDKApi::ReadFirmwareModeSensor);
}
void Sensor::Connect() {
    Call(&ISDKApi::ConnectSensor);
}
void Sensor::Disconnect() {
    Call(&ISDKApi::DisconnectSensor);
}
void Sensor::ExecCommand(SensorCommand command) {
    Call(&ISDKApi::ExecCommandSensor, command);
}

} // namespace device_sdk
