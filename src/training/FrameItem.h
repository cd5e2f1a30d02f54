#pragma once

#include "records/EFrameZoneType.h"

#include <cstdint>

namespace training {

/// The player's value and the target frame (the range that the value must reach) at one moment in the game.
struct FrameItem {
    double TimeCreate = 0; ///< game time in seconds
    int FrameTop = 0;
    int FrameBottom = 0;
    int ColValue = 0;
    bool Used = false; ///< true if the sensor was ready; otherwise, the statistics ignore the value
    int ChannelId = 0;
};

/// A period in which the player's value stayed in one zone. Also contains sums over its samples, for calculating
/// averages.
struct FrameZoneItem {
    records::EFrameZoneType Zone = records::EFrameZoneType::NULL_ZONE;
    double TimeZoneStart = 0;
    double TimeZoneEnd = 0;
    int64_t count = 0;
    int64_t colValueSum = 0;
    int64_t fTopSum = 0;
    int64_t fBottomSum = 0;

    void addValue(const FrameItem& item) {
        ++count;
        colValueSum += item.ColValue;
        fTopSum += item.FrameTop;
        fBottomSum += item.FrameBottom;
    }

    double TimeSpent() const { return TimeZoneEnd > TimeZoneStart ? TimeZoneEnd - TimeZoneStart : 0; }
    float ColAvg() const { return Average(colValueSum); }
    float Average(int64_t sum) const { return count > 0 ? float(sum) / float(count) : 0; }
};

/// The zone (green, orange or red) that the player's value is in, and the time spent in each zone during the session.
struct FrameSessionData {
    double TimeZoneStart = 0; ///< game time of the latest sample in seconds; 0 if the sensor wasn't ready
    /// Initially RED_DOWN, so the time before the first sample counts as red.
    records::EFrameZoneType ZoneCurrent = records::EFrameZoneType::RED_DOWN;
    double TimeZoneGreen = 0; ///< total time in the green zone, in seconds
    double TimeZoneOrange = 0;
    double TimeZoneRed = 0;
    FrameZoneItem FrameZoneMaxGreen; ///< longest uninterrupted time in the green zone; 0 seconds if there was none
    FrameZoneItem FrameZoneMaxOrange;
    FrameZoneItem FrameZoneMaxRed;

    double TimeGame() const { return TimeZoneGreen + TimeZoneOrange + TimeZoneRed; }
};

} // namespace training
