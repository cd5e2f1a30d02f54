#pragma once

#include "records/EFrameZoneType.h"
#include "records/Frame.h"

namespace game_host {

/// A copy of a device's latest values, which is updated during the game. While a menu pauses the game, DeviceValue,
/// TopFrameZone and BottomFrameZone aren't updated.
struct UpdatableGameDeviceStatus {
    int TopFrameZone = 0; ///< upper limit of the range that DeviceValue must reach
    int BottomFrameZone = 0; ///< lower limit of the range that DeviceValue must reach
    int DeviceValue = 0; ///< the player's value: 0 to 100, calculated from the sensor's signal
    bool DeviceReady = false;
    /// Shows whether DeviceValue is in, near or far from the range that it must reach. Updated when the training
    /// session raises OnFrameZoneChanged.
    records::EFrameZoneType FrameZoneType = records::EFrameZoneType::NULL_ZONE;

    records::Frame Frame() const { return {BottomFrameZone, TopFrameZone}; }
};

} // namespace game_host
