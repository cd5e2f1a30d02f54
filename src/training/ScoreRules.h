#pragma once

#include "records/AchieveDesc.h"
#include "records/Statistic.h"

namespace training {

/// Limits the progress to `maxCount` completions.
double FloorProgress(double progress, int maxCount, int progressMax);

/// Returns the points for all completions that this progress contains.
int CalcPoints(double progress, int progressMax, int points, int maxCount);

/// Returns true if the session meets all conditions.
bool GetDoneCurrentStat(const std::vector<records::AchieveParam>& params, records::Statistic& statistic);

/// Returns the progress that this session adds to an achievement for its method.
double GetProgressMethodCurrentStat(const records::AchieveDesc& desc, records::Statistic& statistic);

/// Returns the points for the time in each zone.
int64_t CalcStatPoints(records::Statistic& statistic);

} // namespace training
