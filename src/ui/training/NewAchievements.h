#pragma once

#include "records/AchieveDesc.h"
#include "records/AchieveResultData.h"
#include "records/AchieveSeen.h"
#include "records/ScoreGame.h"

namespace ui::training {

/// Achievements that a session has completed, perhaps not for the first time, as rows of the results. Each is unseen
/// again from here on.
std::vector<records::AchieveResultData> FindNewAchievements(const records::ScoreGame& score,
                                                            const std::string& sessionId,
                                                            const std::vector<records::AchieveDesc>& descs,
                                                            records::AchieveSeen& seen);

/// What any of the sessions has completed, each once. It stays so when later sessions only add to its progress.
std::vector<records::ScoreAchieve> FindReachedAchievements(const std::vector<records::ScoreSession>& sessions);

} // namespace ui::training
