#pragma once

#include "records/ScoreGame.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <vector>

namespace records {

/// Seen achievements of one method and game.
struct AchievesByMethodology {
    uint32_t methodologyId = 0;
    uint32_t gameId = 0;
    std::vector<int32_t> achieveIds;
};
BOOST_DESCRIBE_STRUCT(AchievesByMethodology, (), (methodologyId, gameId, achieveIds))

/// The achievements that the user has already seen.
struct AchieveSeen {
    std::vector<AchievesByMethodology> achievesByMethodology;

    /// Returns null if none was seen yet.
    const AchievesByMethodology* GetAchievesFor(uint32_t methodologyId, uint32_t gameId) const;
    /// Returns false if it was seen before.
    bool SetSeen(uint32_t methodologyId, uint32_t gameId, int32_t achieveId);
    bool SetNotSeen(uint32_t methodologyId, uint32_t gameId, int32_t achieveId);
    bool IsSeen(uint32_t methodologyId, uint32_t gameId, int32_t achieveId) const;
    /// Returns how many of `achieves` are new to the user; 0 for null.
    int getCountNotSeen(uint32_t methodologyId, uint32_t gameId, const std::vector<ScoreAchieve>* achieves) const;
};
BOOST_DESCRIBE_STRUCT(AchieveSeen, (), (achievesByMethodology))

} // namespace records
