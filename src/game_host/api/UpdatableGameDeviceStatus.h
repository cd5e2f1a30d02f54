#pragma once

#include "records/EFrameZoneType.h"
#include "records/Frame.h"

namespace game_host {

/// The values of a device that the game clock read last. During a menu pause, value and target frame aren't read.
struct UpdatableGameDeviceStatus {
    int TopFrameZone = 0;
    int BottomFrameZone = 0;
    int DeviceValue = 0;
    bool DeviceReady = false;
    records::EFrameZoneType FrameZoneType = records::EFrameZoneType::NULL_ZONE; ///< updated by session events

    records::Frame Frame() const { return {BottomFrameZone, TopFrameZone}; }
};

} // namespace game_host
