#pragma once

#include <boost/describe.hpp>

#include <mutex>
#include <vector>

namespace devices {

/// Flags that coordinate the device management classes. Most flags request an action. Some of these, such as
/// NeedReconnect, are cleared when the action is done. Others stay set: while NeedToStartSignal is set, the signal is
/// started each time the sensor connects.
enum class DeviceToAppState {
    DeviceConnected = 0,
    DeviceDisconnected = 1,
    ElectrodesConnectionNeeded = 2,
    NeedToSignBattery = 3,
    NeedToStartSignal = 4,
    ScanInProgress = 5,
    SimulateSignal = 6,
    NeedPreConnect = 7,
    NeedDisconnect = 8,
    NeedToCreateChannelsSignal = 9,
    NeedToCreateChannelsMath = 10,
    NeedReconnect = 11,
    ReconnectionAttempt = 12,
};
BOOST_DESCRIBE_ENUM(DeviceToAppState, DeviceConnected, DeviceDisconnected, ElectrodesConnectionNeeded,
                    NeedToSignBattery, NeedToStartSignal, ScanInProgress, SimulateSignal, NeedPreConnect,
                    NeedDisconnect, NeedToCreateChannelsSignal, NeedToCreateChannelsMath, NeedReconnect,
                    ReconnectionAttempt)

/// The DeviceToAppState flags that are currently set. Thread-safe.
class DeviceToAppStateList {
public:
    bool Contains(DeviceToAppState state) const;
    void Add(DeviceToAppState state);
    void Remove(DeviceToAppState state);

private:
    mutable std::mutex mutex;
    std::vector<DeviceToAppState> deviceToAppState;
};

} // namespace devices
