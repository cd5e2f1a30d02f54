#pragma once

#include "records/ScoreGame.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <vector>

namespace records {

/// Seen achievements of one method and game.
struct AchievesByMethodology {
    std::uint32_t methodologyId = 0;
    std::uint32_t gameId = 0;
    std::vector<std::int32_t> achieveIds;
};
BOOST_DESCRIBE_STRUCT(AchievesByMethodology, (), (methodologyId, gameId, achieveIds))

/// Which achievements the user has already looked at.
struct AchieveSeen {
    std::vector<AchievesByMethodology> achievesByMethodology;

    /// Nothing when none was seen yet.
    const AchievesByMethodology* GetAchievesFor(std::uint32_t methodologyId, std::uint32_t gameId) const;
    /// False when it was seen before.
    bool SetSeen(std::uint32_t methodologyId, std::uint32_t gameId, std::int32_t achieveId);
    bool SetNotSeen(std::uint32_t methodologyId, std::uint32_t gameId, std::int32_t achieveId);
    bool IsSeen(std::uint32_t methodologyId, std::uint32_t gameId, std::int32_t achieveId) const;
    /// How many of the list are new to the user; 0 without a list.
    int getCountNotSeen(std::uint32_t methodologyId, std::uint32_t gameId,
                        const std::vector<ScoreAchieve>* achieves) const;
};
BOOST_DESCRIBE_STRUCT(AchieveSeen, (), (achievesByMethodology))

} // namespace records
