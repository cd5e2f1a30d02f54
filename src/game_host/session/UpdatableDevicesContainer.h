#pragma once

#include "game_host/api/IBFBGameProvider.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

/// All devices of a game: whether they can be used right now, and what the clock reads of them.
class UpdatableDevicesContainer {
public:
    UpdatableDevicesContainer(const IBFBGameProvider& game, IGameDataControlProvider& control)
        : game(game), control(control) {}

    void AttachDevices(const std::vector<std::unique_ptr<IGameDevice>>& attached);
    void SetTimers(double valueUpdateTime, double frameUpdateTime); ///< seconds between two readings
    void RestartTimers(); ///< both are due at once
    void SetFrameZone(records::EFrameZoneType zone);
    void DeInitialize() { devices.clear(); }

    /// Looks at every device anew; answers whether all are ready. Outside a game nothing changes.
    bool ForceUpdateDeviceReady();
    bool IsDevicesReady() const { return lastDevicesReady; }
    bool AnyDeviceInCalibration() const { return lastAnyDeviceInCalibration; }

    void UpdateDataValuesTick(double gameTime); ///< reads value and frame where they are due
    void DeviceReadyTick(double gameTime); ///< hands them to the session

private:
    struct Entry {
        IGameDevice* device;
        double nextValueTime = 0;
        double nextFrameTime = 0;
        bool prevReady = false; ///< when it was handed on last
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
