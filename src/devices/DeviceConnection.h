#pragma once

#include "devices/DeviceStates.h"
#include "devices/ProviderTempBase.h"
#include "devices/SensorUtils.h"
#include "engine/core/Worker.h"
#include "engine/scene/Routine.h"

#include <atomic>
#include <cstdint>
#include <exception>
#include <mutex>
#include <stop_token>

namespace devices {

class DeviceScanner;
class SensorAccess;

/// Owns the current sensor: connects it, disconnects it, and reconnects it if the connection is lost. Each request to
/// connect or disconnect gets a new number and supersedes earlier requests. When a superseded attempt to connect ends,
/// it only releases its own sensor and calls `onEnd`.
class DeviceConnection : public ProviderTempBase, public std::enable_shared_from_this<DeviceConnection> {
public:
    static constexpr int DefaultReConnectAttemptWaitTime = 6;
    static constexpr int DefaultReConnectWaitTime = 6;

    using Action = std::function<void()>;

    explicit DeviceConnection(std::shared_ptr<SensorAccess> access) : access(std::move(access)) {}

    // These functions are callable from any thread.

    SensorPtr LastConnected() const; ///< the current sensor, even if it is out of range; null if there is none
    EDeviceConnectionState ConnectionState() const { return connectionState; }
    bool IsConnected() const { return connectionState == EDeviceConnectionState::DEVICE_CONNECTED; }
    uint64_t ConnectionId() const { return connectionId; }

    /// Connects a device. Calls `onEnd` once, on the main thread, when the attempt has ended. If the attempt fails and
    /// `needReConnect` is true, tries again later.
    void Connect(const records::DeviceInfo& deviceInfo, bool needReConnect, Action onEnd);
    void StopConnecting() { connectionTaskCancelTokenSource.request_stop(); }
    void StartDisconnecting(Action onEnd);

    void SetDeviceConnectionState(EDeviceConnectionState newState, bool withNotify);
    /// Immediately makes LastConnected() null, and then disconnects the sensor in the background.
    void DisconnectAndDisposeSensor();
    void SetupReConnect();
    void StopReConnect(bool removeNeedReconnect);

protected:
    void OnDeinit() override;
    void OnUpdate() override;

private:
    using OnReleaseEnded = std::function<void(std::exception_ptr)>;

    /// One attempt to connect. The worker thread that runs it keeps this object and the DeviceConnection alive.
    struct Attempt {
        uint64_t connectionId;
        device_sdk::SensorInfo info;
        bool needReConnect;
        Action onEnd;
        std::shared_ptr<DeviceScanner> scanner;
        bool began = false;
    };

    static bool CheckIsNeedCallPairing(const records::DeviceInfo& deviceInfo, const device_sdk::SensorInfo& info);
    void StartConnecting(const device_sdk::SensorInfo& info, bool needReConnect, Action onEnd);
    void DisconnectCurrentSensor();
    void RunAttempt(Attempt& attempt, std::stop_token stop);
    static void ConnectSensor(const SensorPtr& sensor, std::stop_token stop);
    bool TryMakeCurrent(const Attempt& attempt, const SensorPtr& sensor);
    void DisposeIfReleased(const SensorPtr& sensor);
    void OnAttemptEnd(Attempt& attempt, const engine::TaskResult& result);
    void EndConnecting(Attempt& attempt);
    void CheckReconnectAfterFailStartConnecting(bool needReConnect);

    void ReleaseSensor(OnReleaseEnded done);
    void RunDisconnectCallbacks(const Action& first);
    void EndDisconnect(uint64_t disconnectNumber);

    void StartReconnect();
    engine::Routine ReconnectRoutine();
    void OnDeviceFoundForReconnect(const device_sdk::SensorInfo&) { PopulateFoundedSensorsForReconnect(); }
    void PopulateFoundedSensorsForReconnect();
    void Reconnecting();
    void SetupPreConnectIfNeeded();

    std::shared_ptr<SensorAccess> access;
    mutable std::mutex mutex; ///< guards currentSensor and connectingSensor
    SensorPtr currentSensor;
    /// The sensor that a worker thread is connecting, or null. `currentSensor` is set to the same sensor when the
    /// attempt begins. If ReleaseSensor() clears `currentSensor` before the attempt ends, the worker thread disposes of
    /// the sensor.
    SensorPtr connectingSensor;
    std::atomic<uint64_t> connectionId = 0;
    bool isConnecting = false; ///< true while the latest attempt is running
    bool isDisconnecting = false; ///< true while a user-requested disconnection is in progress
    /// Callbacks of disconnections that were requested while another one was in progress.
    std::vector<Action> pendingDisconnectCallbacks;

    std::atomic<EDeviceConnectionState> connectionState = EDeviceConnectionState::DEVICE_LOST;
    float reConnectAttemptWaitTime = DefaultReConnectAttemptWaitTime;
    float reConnectWaitTime = DefaultReConnectWaitTime;
    engine::RoutineHandle reconnectRoutine;
    std::stop_source connectionTaskCancelTokenSource{std::nostopstate};
};

} // namespace devices
