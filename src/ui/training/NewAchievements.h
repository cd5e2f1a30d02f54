#pragma once

#include "records/AchieveDesc.h"
#include "records/AchieveResultData.h"
#include "records/AchieveSeen.h"
#include "records/ScoreGame.h"

namespace ui::training {

/// Returns the achievements that a session has completed, also if not for the first time, as rows for the results.
/// Marks each as unseen again.
std::vector<records::AchieveResultData> FindNewAchievements(const records::ScoreGame& score,
                                                            const std::string& sessionId,
                                                            const std::vector<records::AchieveDesc>& descs,
                                                            records::AchieveSeen& seen);

/// Returns each achievement that any of the sessions has completed, once. Later sessions with partial progress don't
/// change that.
std::vector<records::ScoreAchieve> FindReachedAchievements(const std::vector<records::ScoreSession>& sessions);

} // namespace ui::training
