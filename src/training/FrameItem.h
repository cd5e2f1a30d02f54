#pragma once

#include "records/EFrameZoneType.h"

namespace training {

/// One sample of the running game.
struct FrameItem {
    double TimeCreate = 0; ///< seconds of the game
    int FrameTop = 0;
    int FrameBottom = 0;
    int ColValue = 0;
    bool Used = false; ///< the sensor was ready, so it counts
    int ChannelId = 0;
};

/// An uninterrupted stay in one zone.
struct FrameZoneItem {
    records::EFrameZoneType Zone = records::EFrameZoneType::NULL_ZONE;
    double TimeZoneStart = 0;
    double TimeZoneEnd = 0;

    double TimeSpent() const { return TimeZoneEnd > TimeZoneStart ? TimeZoneEnd - TimeZoneStart : 0; }
};

/// Seconds that the session spent in each zone.
struct FrameSessionData {
    double TimeZoneStart = 0;
    records::EFrameZoneType ZoneCurrent = records::EFrameZoneType::RED_DOWN;
    double TimeZoneGreen = 0;
    double TimeZoneOrange = 0;
    double TimeZoneRed = 0;
    double TimeZoneMaxGreen = 0; ///< the longest stays
    double TimeZoneMaxOrange = 0;
    double TimeZoneMaxRed = 0;

    double TimeGame() const { return TimeZoneGreen + TimeZoneOrange + TimeZoneRed; }
};

} // namespace training
