#pragma once

#include "records/AchieveDesc.h"
#include "records/Statistic.h"

namespace training {

/// Progress that goes beyond the last possible completion counts up to it.
double FloorProgress(double progress, int maxCount, int progressMax);

/// What the completions within this progress are worth.
int CalcPoints(double progress, int progressMax, int points, int maxCount);

/// True when the session meets every condition.
bool GetDoneCurrentStat(const std::vector<records::AchieveParam>& params, records::Statistic& statistic);

/// The progress that this session adds to an achievement of its method.
double GetProgressMethodCurrentStat(const records::AchieveDesc& desc, records::Statistic& statistic);

/// Points for the time in the zones.
int64_t CalcStatPoints(records::Statistic& statistic);

} // namespace training
