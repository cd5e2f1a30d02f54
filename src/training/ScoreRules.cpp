#include "training/ScoreRules.h"

#include "engine/core/Rounding.h"

#include <algorithm>
#include <cmath>

namespace training {

using records::AchieveParam;
using records::AchieveTimeType;
using records::AchieveZone;
using records::Statistic;

double FloorProgress(double progress, int maxCount, int progressMax) {
    bool isBeyond = maxCount >= 1 && progressMax != 0 && std::floor(progress / progressMax) >= maxCount;
    return isBeyond ? double(maxCount) * progressMax : progress;
}

int CalcPoints(double progress, int progressMax, int points, int maxCount) {
    if (progressMax <= 0)
        return points * std::max(maxCount, 1);
    if (progress <= 0)
        return 0;
    int count = engine::Truncate(std::floor(progress / progressMax));
    return points * (maxCount > 0 ? std::min(count, maxCount) : count);
}

/// Returns how long the player's value was in the zone, in milliseconds. This is the total time if `timeType` is SUM,
/// otherwise the longest uninterrupted time.
static int64_t ZoneTime(AchieveZone zone, AchieveTimeType timeType, Statistic& statistic) {
    bool whole = timeType == AchieveTimeType::SUM;
    switch (zone) {
    case AchieveZone::GREEN:
        return whole ? statistic.timeGreen() : statistic.timeGreenMax();
    case AchieveZone::ORANGE:
        return whole ? statistic.timeOrange() : statistic.timeOrangeMax();
    case AchieveZone::RED:
        return whole ? statistic.timeRed() : statistic.timeRedMax();
    default:
        return 0;
    }
}

static bool AchieveParamIsDone(const AchieveParam& param, Statistic& statistic) {
    if (param.timeType == AchieveTimeType::NONE || param.zoneType == AchieveZone::NONE)
        return false;
    return ZoneTime(param.zoneType, param.timeType, statistic) >= param.time;
}

bool GetDoneCurrentStat(const std::vector<AchieveParam>& params, Statistic& statistic) {
    return std::ranges::all_of(params, [&](auto& param) { return AchieveParamIsDone(param, statistic); });
}

double GetProgressMethodCurrentStat(const records::AchieveDesc& desc, Statistic& statistic) {
    if (!desc.achiveParams || desc.achiveParams->empty())
        return 0;
    int64_t sumTime = 0, slotTime = 0, progress = 0;
    bool done = true;
    for (auto& param : *desc.achiveParams) {
        sumTime += ZoneTime(param.zoneType, AchieveTimeType::SUM, statistic);
        slotTime += ZoneTime(param.zoneType, AchieveTimeType::SLOT, statistic);
        done = AchieveParamIsDone(param, statistic);
        if (!done)
            progress = 0;
        if (param.progressType == records::ProgressType::ADD_PROGRESS)
            progress += param.progressAddend;
        else if (param.timeType != AchieveTimeType::NONE)
            progress += (param.timeType == AchieveTimeType::SUM ? sumTime : slotTime) / 1000;
        if (!done)
            break;
    }
    if (!done)
        return desc.singleSession ? 0 : double(progress);
    if (desc.achiveParams->back().timeType == AchieveTimeType::NONE)
        return 0;
    return desc.singleSession ? desc.progressMax : double(progress);
}

int64_t CalcStatPoints(Statistic& statistic) {
    constexpr float minutes = 1.6667e-5f;
    float green = float(statistic.timeGreen()) * minutes, orange = float(statistic.timeOrange()) * minutes;
    float red = float(statistic.timeRed()) * minutes;
    return engine::RoundHalfEven<int64_t>(red + (green * 10 + orange * 7));
}

} // namespace training
