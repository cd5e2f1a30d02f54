#pragma once

#include "records/AchieveDesc.h"
#include "records/Statistic.h"

namespace training {

/// Returns `progress`, but at most `maxCount` * `progressMax`. There is no limit if one of these factors is 0 or
/// negative. Despite its name, this function doesn't round.
double FloorProgress(double progress, int maxCount, int progressMax);

/// Returns the points for all completions of an achievement. Calculates the number of completions from the progress.
int CalcPoints(double progress, int progressMax, int points, int maxCount);

/// Returns true if the session meets all conditions of an achievement.
bool GetDoneCurrentStat(const std::vector<records::AchieveParam>& params, records::Statistic& statistic);

/// Returns the progress that this session adds to an achievement. Requires an achievement of AchieveType::METHOD.
double GetProgressMethodCurrentStat(const records::AchieveDesc& desc, records::Statistic& statistic);

/// Returns the session's points, which depend on the time in the green, orange and red zones.
int64_t CalcStatPoints(records::Statistic& statistic);

} // namespace training
