#pragma once

#include "records/EFrameZoneType.h"
#include "records/Frame.h"

namespace game_host {

/// A device as the game clock sampled it last. Value and frame rest while the device isn't ready.
struct UpdatableGameDeviceStatus {
    int TopFrameZone = 0;
    int BottomFrameZone = 0;
    int DeviceValue = 0;
    bool DeviceReady = false;
    records::EFrameZoneType FrameZoneType = records::EFrameZoneType::NULL_ZONE; ///< by the session's own timing

    records::Frame Frame() const { return {BottomFrameZone, TopFrameZone}; }
};

} // namespace game_host
