#pragma once

#include "records/EFrameZoneType.h"
#include "records/Frame.h"

namespace game_host {

/// Values that the game clock has last read from a device. During a menu pause, the clock doesn't read the value and
/// the target frame.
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
