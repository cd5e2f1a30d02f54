#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace records {

/// Determines whether an achievement is earned with a training method or in a game.
enum class AchieveType : uint8_t {
    METHOD = 0,
    GAME = 1,
};
BOOST_DESCRIBE_ENUM(AchieveType, METHOD, GAME)

/// Determines how an achievement's condition measures the time that the player's value spends in a zone (green, orange
/// or red).
enum class AchieveTimeType : uint8_t {
    SLOT = 0, ///< longest uninterrupted time in the zone
    SUM = 1, ///< total time in the zone
    NONE = 2,
};
BOOST_DESCRIBE_ENUM(AchieveTimeType, SLOT, SUM, NONE)

/// The zone in which the player's value must spend some time to earn an achievement. GREEN is the range that the value
/// must reach, ORANGE is slightly outside it, and RED is far outside. POINTS and SPENT_TIME aren't supported: their
/// measured time is always 0.
enum class AchieveZone : uint8_t {
    GREEN = 0,
    ORANGE = 1,
    RED = 2,
    POINTS = 3,
    SPENT_TIME = 4,
    NONE = 5,
};
BOOST_DESCRIBE_ENUM(AchieveZone, GREEN, ORANGE, RED, POINTS, SPENT_TIME, NONE)

/// Determines what a condition adds to the achievement's progress.
enum class ProgressType : uint8_t {
    ADD_TIME_SEK = 0, ///< adds the seconds spent in the zones of this condition and all previous ones
    ADD_PROGRESS = 1, ///< adds the value of AchieveParam::progressAddend
};
BOOST_DESCRIBE_ENUM(ProgressType, ADD_TIME_SEK, ADD_PROGRESS)

/// A condition for earning an achievement.
struct AchieveParam {
    uint32_t id = 0;
    int32_t time = 0; ///< required time in milliseconds
    std::string channelId;
    AchieveTimeType timeType = AchieveTimeType::SLOT;
    AchieveZone zoneType = AchieveZone::GREEN;
    int64_t progressAddend = 0;
    ProgressType progressType = ProgressType::ADD_TIME_SEK;
};
BOOST_DESCRIBE_STRUCT(AchieveParam, (), (id, time, channelId, timeType, zoneType, progressAddend, progressType))

/// An achievement in the catalogue. For `methodIds` and `gameIds`, nullopt means none and an empty list means all.
struct AchieveDesc {
    uint32_t id = 0;
    std::string nameId;
    std::string descId;
    std::string icId;
    AchieveType achieveType = AchieveType::METHOD;
    std::optional<std::vector<uint32_t>> methodIds;
    std::optional<std::vector<uint32_t>> gameIds;
    std::optional<std::vector<AchieveParam>> achiveParams;
    int32_t points = 0;
    int32_t progressMax = 0; ///< progress needed to complete the achievement once
    bool singleSession = false; ///< true if the progress must be made within one session
    int32_t maxCount = 0; ///< maximum number of completions; 0 or less: no limit
};
BOOST_DESCRIBE_STRUCT(AchieveDesc, (),
                      (id, nameId, descId, icId, achieveType, methodIds, gameIds, achiveParams, points, progressMax,
                       singleSession, maxCount))

/// Contents of the file "achieve.json".
struct AchieveDescArray {
    std::vector<AchieveDesc> achieveDescs;
};
BOOST_DESCRIBE_STRUCT(AchieveDescArray, (), (achieveDescs))

} // namespace records
