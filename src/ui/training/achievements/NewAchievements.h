#pragma once

#include "records/AchieveDesc.h"
#include "records/AchieveResultData.h"
#include "records/AchieveSeen.h"
#include "records/ScoreGame.h"

namespace ui::training {

/// Returns the achievements that the user completed in this session, and marks them as unseen in `seen`. Includes
/// achievements from earlier sessions if the user has completed them again.
std::vector<records::AchieveResultData> FindAndMarkNewAchievements(const records::ScoreGame& score,
                                                                   const std::string& sessionId,
                                                                   const std::vector<records::AchieveDesc>& descs,
                                                                   records::AchieveSeen& seen);

/// Returns the achievements that were completed in any of the sessions, without duplicates.
std::vector<records::ScoreAchieve> FindReachedAchievements(const std::vector<records::ScoreSession>& sessions);

} // namespace ui::training
