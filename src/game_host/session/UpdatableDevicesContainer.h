#pragma once

#include "game_host/api/IBFBGameProvider.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

/// Checks whether the players' sensors are ready, and reads their values.
class UpdatableDevicesContainer {
public:
    UpdatableDevicesContainer(const IBFBGameProvider& game, IGameDataControlProvider& control)
        : game(game), control(control) {}

    void AttachDevices(const std::vector<std::unique_ptr<IGameDevice>>& attached);
    /// Sets how often the player's value and the target frame (the range that this value must reach) are read. Both
    /// intervals are in seconds of game time.
    void SetTimers(double valueUpdateTime, double frameUpdateTime);
    void RequestDataUpdate(); ///< makes the next UpdateDataValuesTick() read all values, regardless of the intervals
    void SetFrameZone(records::EFrameZoneType zone);
    void DeInitialize() { devices.clear(); }

    /// Checks every device and returns whether all are ready. Without a training session, returns false and changes
    /// nothing.
    bool ForceUpdateDeviceReady();
    bool IsDevicesReady() const { return lastDevicesReady; }
    bool AnyDeviceInCalibration() const { return lastAnyDeviceInCalibration; }

    /// Reads the player's value and the target frame, each at the interval set by SetTimers().
    void UpdateDataValuesTick(double gameTime);
    /// Updates IsDevicesReady(), and passes the latest values of each ready device to the training session.
    void DeviceReadyTick(double gameTime);

private:
    struct Entry {
        IGameDevice* device;
        double nextValueTime = 0;
        double nextTargetFrameTime = 0;
        bool prevReady = false; ///< true if the device was ready in the previous call of DeviceReadyTick()
    };

    bool MayGameTimePass() const;
    static bool IsUsable(const IGameDevice& device);
    static void UpdateFrame(IGameDevice& device, double gameTime);

    const IBFBGameProvider& game;
    IGameDataControlProvider& control;
    std::vector<Entry> devices;
    double valueUpdateTime = 0;
    double frameUpdateTime = 0;
    bool lastDevicesReady = false;
    bool lastAnyDeviceInCalibration = false;
};

} // namespace game_host
