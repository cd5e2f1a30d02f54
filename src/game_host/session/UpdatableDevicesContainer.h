#pragma once

#include "game_host/api/IBFBGameProvider.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

/// Checks whether a game's devices are ready, and reads their values.
class UpdatableDevicesContainer {
public:
    UpdatableDevicesContainer(const IBFBGameProvider& game, IGameDataControlProvider& control)
        : game(game), control(control) {}

    void AttachDevices(const std::vector<std::unique_ptr<IGameDevice>>& attached);
    /// Sets the intervals at which the player's value and the target frame are read, in seconds.
    void SetTimers(double valueUpdateTime, double frameUpdateTime);
    void RestartTimers(); ///< makes the next UpdateDataValuesTick() read the player's value and the target frame
    void SetFrameZone(records::EFrameZoneType zone);
    void DeInitialize() { devices.clear(); }

    /// Checks every device and returns whether all are ready. Outside a game, returns false and changes nothing.
    bool ForceUpdateDeviceReady();
    bool IsDevicesReady() const { return lastDevicesReady; }
    bool AnyDeviceInCalibration() const { return lastAnyDeviceInCalibration; }

    /// Reads the player's value and the target frame if their intervals have passed.
    void UpdateDataValuesTick(double gameTime);
    void DeviceReadyTick(double gameTime); ///< passes the latest values to the training session

private:
    struct Entry {
        IGameDevice* device;
        double nextValueTime = 0;
        double nextFrameTime = 0;
        bool prevReady = false; ///< true if the device was ready in the last sample
    };

    bool GameRuns() const;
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
