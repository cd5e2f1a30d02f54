#pragma once

#include <boost/describe.hpp>

#include <mutex>
#include <vector>

namespace devices {

/// Pending work of device management, which is retried until it is done.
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

/// A thread-safe set of pending work.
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
