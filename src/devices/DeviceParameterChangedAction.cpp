#include "devices/DeviceParameterChangedAction.h"

#include "devices/DeviceProvider.h"
#include "engine/core/Log.h"

namespace devices {

using device_sdk::SensorState;
using engine::EnumName;
using enum DeviceToAppState;
namespace Log = engine::Log;

static void Call(const std::function<void()>& onEnd) {
    if (onEnd)
        onEnd();
}

void DeviceParameterChangedAction::ComputeConnectionState(const SensorPtr& sensor, SensorState sensorState,
                                                          uint64_t connection, Action onEnd) {
    if (!sensor)
        Log::Error("[DeviceParameterChangedAction][ComputeConnectionState] sensor is null!");
    engine::Post([self = shared_from_this(), sensor, sensorState, connection, onEnd = std::move(onEnd)] {
        if (!self->isInited())
            return;
        if (connection == self->provider->connection().ConnectionId())
            self->StartCompute(sensor, sensorState, onEnd);
        else
            Call(onEnd);
    });
}

void DeviceParameterChangedAction::StartCompute(const SensorPtr& sensor, SensorState sensorState, const Action& onEnd) {
    Log::Info("[DeviceParameterChangedAction][StartCompute] New state: " + EnumName(sensorState));
    if (sensorState != SensorState::StateOutOfRange && IsStillConnected(sensor))
        return SetupConnectedSensor(sensor, onEnd);
    HandleLostSensor(sensor);
    Call(onEnd);
}

/// Returns true if there is a current sensor and `sensor` is in range. It isn't enough to check the range, because a
/// released sensor stays in range until it has disconnected.
bool DeviceParameterChangedAction::IsStillConnected(const SensorPtr& sensor) const {
    return provider->SensorNotNull() && SensorUtils::CheckSensorInRange(sensor);
}

void DeviceParameterChangedAction::SetupConnectedSensor(const SensorPtr& sensor, const Action& onEnd) {
    provider->connection().StopReConnect(true);
    provider->lastConnection().DisablePreConnect();
    provider->scanner().Stop();
    provider->status().SignCallbacks();
    StopSignalIfNeed(sensor);
    Log::Info("[DeviceParameterChangedAction][StartCompute] device connected");
    Log::Info("[DeviceParameterChangedAction][StartCompute] try setup device");
    auto onResult = [this, sensor, onEnd, setup = ++latestSetupNumber,
                     connection = provider->connection().ConnectionId()](DeviceConfigureAction::EResult result) {
        if (result != DeviceConfigureAction::EResult::Completed)
            Log::Error("[DeviceParameterChangedAction][StartCompute] setup device fail");
        Log::Info("[DeviceParameterChangedAction][StartCompute] setup device result: " + EnumName(result));
        if (setup != latestSetupNumber || connection != provider->connection().ConnectionId())
            return Call(onEnd);
        if (!IsStillConnected(sensor)) {
            Log::Info("[DeviceParameterChangedAction][StartCompute] connection changed, new compute call for " +
                      EnumName(SensorState::StateOutOfRange));
            return StartCompute(sensor, SensorState::StateOutOfRange, onEnd);
        }
        CompleteConnection(sensor);
        Call(onEnd);
    };
    provider->StartSetupDevice(provider->currentSensor(), onResult);
}

void DeviceParameterChangedAction::CompleteConnection(const SensorPtr& sensor) {
    CreateChannels();
    SignBattery(sensor);
    StartElectrodesIfNeed(sensor);
    StartSignalIfNeed(sensor);
    provider->battery().CheckLastBattery(sensor);
    engine::RunGuarded("[DeviceParameterChangedAction] Can't read the sampling rate", [&] {
        Log::Info("[DeviceParameterChangedAction][StartCompute] device freq " + EnumName(sensor->SamplingFrequency()));
    });
    provider->deviceToAppStateList().Remove(NeedDisconnect);
    provider->connection().SetDeviceConnectionState(EDeviceConnectionState::DEVICE_CONNECTED, true);
}

void DeviceParameterChangedAction::HandleLostSensor(const SensorPtr& sensor) {
    provider->UnsignSensorStateChanged();
    provider->connection().SetDeviceConnectionState(EDeviceConnectionState::DEVICE_LOST, true);
    ComputeReConnect();
    ResetCalibration();
    StopSignalIfNeed(sensor);
    provider->channels().UnsignAll();
    provider->connection().DisconnectAndDisposeSensor();
}

void DeviceParameterChangedAction::ComputeReConnect() {
    if (!provider->deviceToAppStateList().Contains(NeedDisconnect)) {
        Log::Info("[DeviceParameterChangedAction][ComputeReConnect] Disconnect with reconnect");
        return provider->connection().SetupReConnect();
    }
    Log::Info("[DeviceParameterChangedAction][ComputeReConnect] Disconnect without reconnect");
    provider->deviceToAppStateList().Remove(NeedDisconnect);
    provider->connection().StopReConnect(true);
}

void DeviceParameterChangedAction::StopSignalIfNeed(const SensorPtr& sensor) {
    if (provider->inGame() && SensorUtils::CheckSensorInRange(sensor)) {
        Log::Info("[DeviceParameterChangedAction][StopSignal] StopSignalIfNeed");
        provider->StopSignal(false);
    }
    provider->commandExecuter().Reset();
}

void DeviceParameterChangedAction::CreateChannels() {
    if (!provider->inGame())
        return;
    provider->deviceToAppStateList().Add(ElectrodesConnectionNeeded);
    auto method = provider->dataProvider().ActiveMethodology().value_or(records::Methodology());
    auto& channels = provider->channels();
    Log::Info("[DeviceParameterChangedAction] Create channels Signal");
    channels.SignChannelsSignal(method.methodTypes);
    if (!channels.AnyMathSigned()) {
        Log::Info("[DeviceParameterChangedAction] Create channels Math");
        channels.InitChannelsMath(method.methodTypes, method.additionalWindow);
    }
    if (!channels.AnyMathSigned()) {
        Log::Info("[DeviceParameterChangedAction] Sign channels Math");
        channels.SignChannelsMath(method.methodTypes);
    }
    auto& calibrator = provider->calibrator();
    if (calibrator.CurrentState() == EDeviceCalibrationState::RUNNING) {
        calibrator.SetReCalibration();
        calibrator.RestartCalibration();
    }
}

void DeviceParameterChangedAction::ResetCalibration() {
    auto& calibrator = provider->calibrator();
    if (provider->inGame()) {
        if (calibrator.CurrentState() == EDeviceCalibrationState::RUNNING)
            calibrator.CleanCalibration();
    } else if (calibrator.EegCalibration().IsComplete()) {
        calibrator.EegCalibration().ClearCalibration();
    }
}

void DeviceParameterChangedAction::SignBattery(const SensorPtr& sensor) {
    if (!provider->deviceToAppStateList().Contains(NeedToSignBattery))
        return Log::Info("[DeviceParameterChangedAction][SignBattery] not found NeedToSignBattery");
    Log::Info("[DeviceParameterChangedAction][SignBattery] NeedToSignBattery");
    provider->battery().SignToBatteryChannel(sensor);
}

void DeviceParameterChangedAction::StartElectrodesIfNeed(const SensorPtr& sensor) {
    if (!SensorUtils::CheckSensorInRange(sensor) ||
        !provider->deviceToAppStateList().Contains(ElectrodesConnectionNeeded))
        return Log::Info("[DeviceParameterChangedAction][StartElectrodesIfNeed] not found ElectrodesConnectionNeeded");
    Log::Info("[DeviceParameterChangedAction][StartElectrodesIfNeed] ElectrodesConnectionNeeded");
    provider->electrodes().StartElectrodesConnectionIfCan(true);
}

void DeviceParameterChangedAction::StartSignalIfNeed(const SensorPtr& sensor) {
    if (!SensorUtils::CheckSensorInRange(sensor) || !provider->deviceToAppStateList().Contains(NeedToStartSignal))
        return Log::Info("[DeviceParameterChangedAction][StartSignalIfNeed] not found NeedToStartSignal");
    Log::Info("[DeviceParameterChangedAction][StartSignalIfNeed] NeedToStartSignal");
    provider->StartSignal(false);
}

} // namespace devices
