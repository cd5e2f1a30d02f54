#pragma once

#include "records/EFrameZoneType.h"
#include "records/Frame.h"

namespace game_host {

/// A copy of a device's latest values, which is updated during the game. The player's value and the target frame aren't
/// updated while a menu pauses the game.
struct UpdatableGameDeviceStatus {
    int TopFrameZone = 0;
    int BottomFrameZone = 0;
    int DeviceValue = 0;
    bool DeviceReady = false;
    /// Updated when the session raises OnFrameZoneChanged.
    records::EFrameZoneType FrameZoneType = records::EFrameZoneType::NULL_ZONE;

    records::Frame Frame() const { return {BottomFrameZone, TopFrameZone}; }
};

} // namespace game_host
