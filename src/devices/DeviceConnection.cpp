#include "devices/DeviceConnection.h"

#include "devices/DeviceListManager.h"
#include "devices/DeviceProvider.h"
#include "devices/DeviceSignals.h"
#include "devices/SensorAccess.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"

namespace devices {

using device_sdk::SensorInfo;
using enum DeviceToAppState;
namespace Log = engine::Log;

static void PostCallback(DeviceConnection::Action onEnd) {
    if (onEnd)
        engine::Post(std::move(onEnd));
}

SensorPtr DeviceConnection::LastConnected() const {
    std::lock_guard lock(mutex);
    return currentSensor;
}

void DeviceConnection::Connect(const records::DeviceInfo& deviceInfo, bool needReConnect, Action onEnd) {
    provider->lastConnection().DisablePreConnect();
    provider->SetDeviceInfo(deviceInfo);
    auto info = SensorUtils::GetSensorInfo(deviceInfo);
    bool withBound = CheckIsNeedCallPairing(deviceInfo, info);
    Log::Info(std::string("[DeviceConnection][Connect] connect ") + (withBound ? "with" : "without") + " bound to '" +
              deviceInfo.Name + "'");
    StartConnecting(info, needReConnect, std::move(onEnd));
}

bool DeviceConnection::CheckIsNeedCallPairing(const records::DeviceInfo& deviceInfo, const SensorInfo& info) {
    return DeviceChecker::IsDeviceTypeForPairing(deviceInfo) || info.PairingRequired;
}

void DeviceConnection::StartConnecting(const SensorInfo& info, bool needReConnect, Action onEnd) {
    StopConnecting();
    connectionTaskCancelTokenSource = std::stop_source();
    ++connectionId;
    isConnecting = true;
    // Cancel a pending request to disconnect, because it was meant for the previous sensor.
    provider->deviceToAppStateList().Remove(NeedDisconnect);
    DisconnectCurrentSensor();
    auto attempt = std::make_shared<Attempt>(
        Attempt{connectionId, info, needReConnect, std::move(onEnd), provider->scanner().shared_from_this()});
    engine::StartTask(
        connectionTaskCancelTokenSource.get_token(),
        [self = shared_from_this(), attempt](std::stop_token stop) { self->RunAttempt(*attempt, stop); },
        [self = shared_from_this(), attempt](const engine::TaskResult& result) {
            self->OnAttemptEnd(*attempt, result);
        });
}

void DeviceConnection::DisconnectCurrentSensor() {
    if (!LastConnected())
        return;
    Log::Info("[DeviceConnection][StartConnecting] LastConnected != null, call DisconnectAndDisposeSensor");
    provider->UnsignSensorStateChanged();
    DisconnectAndDisposeSensor();
    SetDeviceConnectionState(EDeviceConnectionState::DEVICE_LOST, true);
}

void DeviceConnection::RunAttempt(Attempt& attempt, std::stop_token stop) {
    auto connectLock = access->AcquireConnectLock(stop);
    if (!connectLock)
        return;
    attempt.began = true;
    Log::Info("[DeviceConnection][StartConnecting]");
    auto sensor = attempt.scanner->CreateFoundedSensor(attempt.info);
    if (!sensor || !TryMakeCurrent(attempt, sensor))
        return;
    try {
        ConnectSensor(sensor, stop);
    } catch (...) {
        DisposeIfReleased(sensor);
        throw;
    }
    DisposeIfReleased(sensor);
}

void DeviceConnection::ConnectSensor(const SensorPtr& sensor, std::stop_token stop) {
    if (SensorUtils::CheckSensorInRange(sensor) || stop.stop_requested())
        return;
    Log::Info("[DeviceConnection][CreateAndSaveSensor] Sensor is not connected after create, try connect");
    sensor->Connect();
}

/// Returns false and changes nothing if a newer connection or disconnection has started.
bool DeviceConnection::TryMakeCurrent(const Attempt& attempt, const SensorPtr& sensor) {
    std::lock_guard lock(mutex);
    if (attempt.connectionId != connectionId)
        return false;
    currentSensor = connectingSensor = sensor;
    return true;
}

void DeviceConnection::DisposeIfReleased(const SensorPtr& sensor) {
    {
        std::lock_guard lock(mutex);
        connectingSensor = nullptr;
        if (currentSensor == sensor)
            return;
    }
    engine::RunGuarded("[DeviceConnection] Disconnect error", [&] { sensor->Disconnect(); });
    sensor->Dispose();
}

void DeviceConnection::OnAttemptEnd(Attempt& attempt, const engine::TaskResult& result) {
    if (!isInited())
        return;
    if (attempt.connectionId != connectionId)
        return PostCallback(std::move(attempt.onEnd));
    isConnecting = false;

    bool failed = true;
    if (result.outcome == engine::TaskOutcome::Failed) {
        Log::Error("[DeviceConnection] Cannot connect to device (full ex below): " + engine::ErrorText(result.error));
        Log::Exception(result.error);
        CheckReconnectAfterFailStartConnecting(attempt.needReConnect);
    } else if (!attempt.began) {
        Log::Info("[DeviceConnection][StartConnecting] Cancel connecting");
        CheckReconnectAfterFailStartConnecting(false);
    } else {
        failed = false;
    }
    if (SensorUtils::CheckSensorInRange(LastConnected())) {
        Log::Info("[DeviceConnection][StartConnecting] End connecting");
        StopReConnect(true); // otherwise a reconnection would release the sensor before it is set up
        provider->scanner().Stop(); // otherwise no new search would start if the sensor is lost again
        return EndConnecting(attempt);
    }
    if (!failed) {
        Log::Error("[DeviceConnection] Cant end connect, device null or not connected! Check reconnect");
        CheckReconnectAfterFailStartConnecting(attempt.needReConnect);
    }
    PostCallback(std::move(attempt.onEnd));
}

void DeviceConnection::CheckReconnectAfterFailStartConnecting(bool needReConnect) {
    if (needReConnect)
        return SetupReConnect();
    provider->UnsignSensorStateChanged();
    DisconnectAndDisposeSensor();
    DeviceSignals::Instance().DeviceConnectionTryFailed();
}

void DeviceConnection::EndConnecting(Attempt& attempt) {
    provider->SignSensorStateChanged();
    provider->deviceToAppStateList().Add(NeedToSignBattery);
    auto sensor = LastConnected();
    // Check the sensor's state now, because the sensor may have been lost before SignSensorStateChanged() subscribed to
    // state changes.
    auto state = SensorUtils::CheckSensorInRange(sensor) ? device_sdk::SensorState::StateInRange
                                                         : device_sdk::SensorState::StateOutOfRange;
    auto end = [this, mine = attempt.connectionId, comesBack = attempt.needReConnect,
                onEnd = std::move(attempt.onEnd)] {
        if (mine == connectionId && !IsConnected() && !comesBack) // the sensor was lost while it was being set up
            DeviceSignals::Instance().DeviceConnectionTryFailed();
        PostCallback(onEnd);
    };
    provider->parameterChangedAction().ComputeConnectionState(sensor, state, connectionId, std::move(end));
}

void DeviceConnection::DisconnectAndDisposeSensor() {
    ReleaseSensor([](std::exception_ptr error) {
        if (error)
            Log::Error("[DeviceConnection] Disconnect error: " + engine::ErrorText(error));
    });
}

void DeviceConnection::ReleaseSensor(OnReleaseEnded done) {
    if (!LastConnected()) {
        Log::Info("[DeviceConnection][DisconnectAndDisposeSensor] LastConnected == null, cant disconnect");
        return engine::Post([done = std::move(done)] { done(nullptr); });
    }
    Log::Info("[DeviceConnection][DisconnectAndDisposeSensor]");
    if (provider->status().isInited())
        provider->status().UnsignCallbacks();
    provider->CancelSetupActions();
    SensorPtr sensor;
    bool inUse;
    {
        std::lock_guard lock(mutex);
        sensor = std::move(currentSensor);
        currentSensor = nullptr;
        inUse = sensor == connectingSensor;
    }
    access->Disconnect(std::move(sensor), inUse ? SensorAccess::After::Keep : SensorAccess::After::Dispose,
                       std::move(done));
}

void DeviceConnection::StartDisconnecting(Action onEnd) {
    provider->scanner().Stop();
    provider->channels().DeinitAll();
    provider->battery().UnSignToBatteryChanel(LastConnected());
    for (auto state : {NeedToStartSignal, NeedToCreateChannelsSignal, NeedToCreateChannelsMath})
        provider->deviceToAppStateList().Remove(state);
    StopReConnect(true);
    provider->lastConnection().DisablePreConnect();
    if (LastConnected()) {
        provider->UnsignSensorStateChanged();
        provider->electrodes().StopElectrodesConnection(true);
        provider->deviceToAppStateList().Add(NeedDisconnect);
    }
    StopConnecting();
    isConnecting = false;
    Action end = [this, mine = ++connectionId, onEnd = std::move(onEnd)] {
        EndDisconnect(mine);
        PostCallback(onEnd);
    };
    if (isDisconnecting && !LastConnected())
        return pendingDisconnectCallbacks.push_back(std::move(end));
    isDisconnecting = true;
    ReleaseSensor([self = shared_from_this(), end = std::move(end)](std::exception_ptr error) {
        if (error)
            Log::Error("[DeviceConnection] Disconnect error: " + engine::ErrorText(error));
        self->RunDisconnectCallbacks(end);
    });
}

/// Calls `first`, the callback of the disconnection that has just ended. Then calls the callbacks of the disconnections
/// that were requested in the meantime.
void DeviceConnection::RunDisconnectCallbacks(const Action& first) {
    isDisconnecting = false;
    auto ends = std::exchange(pendingDisconnectCallbacks, {});
    ends.insert(ends.begin(), first);
    for (auto& end : ends)
        if (isInited())
            end();
}

/// Resets the state after a disconnection, and reports that no sensor is connected. The report is correct even if
/// Connect() has been called in the meantime, because the new sensor can't connect before the old one has disconnected.
void DeviceConnection::EndDisconnect(uint64_t disconnectNumber) {
    provider->commandExecuter().Reset();
    if (disconnectNumber == connectionId) // otherwise, Connect() may already have set the next device's info
        provider->ResetDeviceInfo();
    provider->battery().ResetBattery();
    SetDeviceConnectionState(EDeviceConnectionState::DEVICE_LOST, false);
    DeviceSignals::Instance().DevicePowerValueChanged(0);
    DeviceDataSignals::Instance().DeviceConnectionStateChanged(connectionState);
    DeviceSignals::Instance().DeviceDisconnected();
}

void DeviceConnection::SetDeviceConnectionState(EDeviceConnectionState newState, bool withNotify) {
    if (connectionState.exchange(newState) == newState)
        return;
    provider->channels().SetSignalDataSkipCount(newState);
    if (withNotify) {
        DeviceDataSignals::Instance().DeviceConnectionStateChanged(newState);
        auto& signals = DeviceSignals::Instance();
        (newState == EDeviceConnectionState::DEVICE_CONNECTED ? signals.DeviceConnected : signals.DeviceDisconnected)();
    }
    Log::Info("[DeviceConnection] Device state changed to " + engine::EnumName(newState) + " notify " +
              engine::BoolText(withNotify));
    if (newState == EDeviceConnectionState::DEVICE_CONNECTED && !LastConnected())
        Log::Error("[DeviceConnection][SetDeviceConnectionState] LastConnected == null!");
}

void DeviceConnection::OnDeinit() {
    provider->UnsignSensorStateChanged();
    provider->scanner().Stop();
    StopReConnect(true);
    provider->channels().DeinitAll();
    StopConnecting();
    ++connectionId;
    DisconnectAndDisposeSensor();
}

void DeviceConnection::OnUpdate() {
    SetupPreConnectIfNeeded();
    auto& pending = provider->deviceToAppStateList();
    bool mayTry = provider->restrictions().IsBtExecuteAllowed() && !isConnecting;
    float seconds = engine::Clock::Get().Delta();
    if (reConnectWaitTime > 0) {
        reConnectWaitTime -= seconds;
    } else {
        reConnectWaitTime = DefaultReConnectWaitTime;
        if (!provider->scanner().ScanInProgress() && pending.Contains(NeedReconnect) && mayTry &&
            !pending.Contains(ReconnectionAttempt))
            StartReconnect();
    }
    if (reConnectAttemptWaitTime > 0) {
        reConnectAttemptWaitTime -= seconds;
    } else {
        reConnectAttemptWaitTime = DefaultReConnectAttemptWaitTime;
        if (mayTry && pending.Contains(ReconnectionAttempt))
            Reconnecting();
    }
}

void DeviceConnection::SetupPreConnectIfNeeded() {
    if (provider->lastConnection().AllowPreConnect() && !provider->scanner().ScanTimerEnabled() &&
        !provider->deviceToAppStateList().Contains(NeedPreConnect) && provider->restrictions().IsBtExecuteAllowed() &&
        DeviceListManager::HaveSomeDevices())
        provider->lastConnection().SetupPreConnect();
}

void DeviceConnection::SetupReConnect() {
    reConnectWaitTime = DefaultReConnectWaitTime;
    provider->deviceToAppStateList().Add(NeedReconnect);
}

void DeviceConnection::StopReConnect(bool removeNeedReconnect) {
    provider->scanner().OnSensorFounded.Remove({shared_from_this(), &DeviceConnection::OnDeviceFoundForReconnect});
    if (removeNeedReconnect)
        provider->deviceToAppStateList().Remove(NeedReconnect);
    provider->deviceToAppStateList().Remove(ReconnectionAttempt);
    reconnectRoutine.Stop();
    reconnectRoutine = {};
}

void DeviceConnection::StartReconnect() {
    StopReConnect(false);
    Log::Info("[DeviceConnection][StartReconnect]");
    reconnectRoutine = provider->manager().StartRoutine(ReconnectRoutine());
}

engine::Routine DeviceConnection::ReconnectRoutine() {
    co_await engine::RealSeconds(0.1);
    DisconnectAndDisposeSensor();
    co_await engine::RealSeconds(1);
    provider->scanner().OnSensorFounded.Add({shared_from_this(), &DeviceConnection::OnDeviceFoundForReconnect});
    provider->scanner().StartWithoutTimeout(provider->selectedDeviceFilter());
}

void DeviceConnection::PopulateFoundedSensorsForReconnect() {
    if (provider->deviceToAppStateList().Contains(ReconnectionAttempt))
        return Log::Info("[DeviceConnection] ReconnectionAttempt already exists, reconnect in update");
    auto address = provider->DeviceInfo().Address;
    for (auto& info : provider->scanner().FoundedSensorInfos())
        if (info.Address == address) {
            Log::Info("[DeviceConnection] Device found reconnect");
            return provider->deviceToAppStateList().Add(ReconnectionAttempt);
        }
}

void DeviceConnection::Reconnecting() {
    Log::Info("[DeviceConnection] Reconnecting");
    provider->deviceToAppStateList().Remove(ReconnectionAttempt);
    try {
        Connect(provider->DeviceInfo(), true, nullptr);
    } catch (...) {
        Log::Error("[DeviceConnection] reconnectionAttempt error: " + engine::ErrorText());
        provider->deviceToAppStateList().Add(ReconnectionAttempt);
    }
}

} // namespace devices
