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

/// Holds the sensor: connects it, lets go of it, and gets it back when it was lost.
///
/// Every connection and every disconnection has a number. What an older one still brings back is let go of, and
/// changes nothing for the newer one.
class DeviceConnection : public ProviderTempBase, public std::enable_shared_from_this<DeviceConnection> {
public:
    static constexpr int DefaultReConnectAttemptWaitTime = 6;
    static constexpr int DefaultReConnectWaitTime = 6;

    using Action = std::function<void()>;

    explicit DeviceConnection(std::shared_ptr<SensorAccess> access) : access(std::move(access)) {}

    // From any thread.

    SensorPtr LastConnected() const; ///< the current sensor, in range or not
    EDeviceConnectionState ConnectionState() const { return connectionState; }
    bool IsConnected() const { return connectionState == EDeviceConnectionState::DEVICE_CONNECTED; }
    uint64_t Number() const { return number; }

    /// Each `onEnd` comes once, on the main thread.
    void Connect(const records::DeviceInfo& deviceInfo, bool needReConnect, Action onEnd);
    void StopConnecting() { connectionTaskCancelTokenSource.request_stop(); }
    void StartDisconnecting(Action onEnd);

    void SetDeviceConnectionState(EDeviceConnectionState newState, bool withNotify);
    /// The sensor is forgotten at once, and let go of in the background.
    void DisconnectAndDisposeSensor();
    void SetupReConnect();
    void StopReConnect(bool removeNeedReconnect);

protected:
    void OnDeinit() override;
    void OnUpdate() override;

private:
    using Released = std::function<void(std::exception_ptr)>;

    /// One way to a connected sensor. Owns all that its worker needs.
    struct Attempt {
        uint64_t number;
        device_sdk::SensorInfo info;
        bool needReConnect;
        Action onEnd;
        std::shared_ptr<SensorAccess> access;
        std::shared_ptr<DeviceScanner> scanner;
        bool began = false;
    };

    static bool CheckIsNeedCallPairing(const records::DeviceInfo& deviceInfo, const device_sdk::SensorInfo& info);
    void StartConnecting(const device_sdk::SensorInfo& info, bool needReConnect, Action onEnd);
    void DropFormerSensor();
    void RunAttempt(Attempt& attempt, std::stop_token stop);
    static void ConnectSensor(const SensorPtr& sensor, std::stop_token stop);
    bool BeginUse(const Attempt& attempt, const SensorPtr& sensor);
    void EndUse(const SensorPtr& sensor);
    void OnAttemptEnd(Attempt& attempt, const engine::TaskEnd& end);
    void EndConnecting(Attempt& attempt);
    void CheckReconnectAfterFailStartConnecting(bool needReConnect);

    void ReleaseSensor(Released done);
    void EndDisconnects(const Action& first);
    void EndDisconnect(uint64_t disconnectNumber);

    void StartReconnect();
    engine::Routine ReconnectRoutine();
    void OnDeviceFoundForReconnect(const device_sdk::SensorInfo&) { PopulateFoundedSensorsForReconnect(); }
    void PopulateFoundedSensorsForReconnect();
    void Reconnecting();
    void UpdatePreConnect();

    std::shared_ptr<SensorAccess> access;
    mutable std::mutex mutex; ///< guards the next two
    SensorPtr lastConnected;
    SensorPtr connecting; ///< in the hands of a worker, which frees it if nobody wants it any more
    std::atomic<uint64_t> number = 0;
    bool isConnecting = false; ///< by the latest attempt
    bool isDisconnecting = false; ///< as the user wants it
    std::vector<Action> laterDisconnects; ///< asked for meanwhile

    std::atomic<EDeviceConnectionState> connectionState = EDeviceConnectionState::DEVICE_LOST;
    float reConnectAttemptWaitTime = DefaultReConnectAttemptWaitTime;
    float reConnectWaitTime = DefaultReConnectWaitTime;
    engine::RoutineHandle reconnectRoutine;
    std::stop_source connectionTaskCancelTokenSource{std::nostopstate};
};

} // namespace devices
