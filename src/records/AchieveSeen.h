#pragma once

#include "records/ScoreGame.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <vector>

namespace records {

/// Achievements that the user has seen for one training method and game.
struct AchievesByMethodology {
    uint32_t methodologyId = 0;
    uint32_t gameId = 0;
    std::vector<int32_t> achieveIds;
};
BOOST_DESCRIBE_STRUCT(AchievesByMethodology, (), (methodologyId, gameId, achieveIds))

/// The achievements that have already been seen. All users of this computer share this record.
struct AchieveSeen {
    std::vector<AchievesByMethodology> achievesByMethodology;

    /// Returns the achievements seen for this method and game, or null if there are none.
    const AchievesByMethodology* GetAchievesFor(uint32_t methodologyId, uint32_t gameId) const;
    /// Marks an achievement as seen. Returns false if it already was.
    bool SetSeen(uint32_t methodologyId, uint32_t gameId, int32_t achieveId);
    bool SetNotSeen(uint32_t methodologyId, uint32_t gameId, int32_t achieveId);
    bool IsSeen(uint32_t methodologyId, uint32_t gameId, int32_t achieveId) const;
    /// Returns how many of `achieves` the user hasn't seen yet. Returns 0 if `achieves` is null.
    int getCountNotSeen(uint32_t methodologyId, uint32_t gameId, const std::vector<ScoreAchieve>* achieves) const;
};
BOOST_DESCRIBE_STRUCT(AchieveSeen, (), (achievesByMethodology))

} // namespace records
