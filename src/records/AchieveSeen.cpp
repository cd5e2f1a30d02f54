#include "records/AchieveSeen.h"

#include <algorithm>

namespace records {

namespace {

template <class List>
auto* Find(List& list, uint32_t methodologyId, uint32_t gameId) {
    auto found = std::ranges::find_if(
        list, [&](const auto& entry) { return entry.methodologyId == methodologyId && entry.gameId == gameId; });
    return found == list.end() ? nullptr : &*found;
}

bool Contains(const AchievesByMethodology& entry, int32_t achieveId) {
    return std::ranges::find(entry.achieveIds, achieveId) != entry.achieveIds.end();
}

} // namespace

const AchievesByMethodology* AchieveSeen::GetAchievesFor(uint32_t methodologyId, uint32_t gameId) const {
    return Find(achievesByMethodology, methodologyId, gameId);
}

bool AchieveSeen::SetSeen(uint32_t methodologyId, uint32_t gameId, int32_t achieveId) {
    auto* entry = Find(achievesByMethodology, methodologyId, gameId);
    if (!entry) {
        achievesByMethodology.push_back({methodologyId, gameId, {achieveId}});
        return true;
    }
    if (Contains(*entry, achieveId))
        return false;
    entry->achieveIds.push_back(achieveId);
    return true;
}

bool AchieveSeen::SetNotSeen(uint32_t methodologyId, uint32_t gameId, int32_t achieveId) {
    if (auto* entry = Find(achievesByMethodology, methodologyId, gameId)) {
        auto& ids = entry->achieveIds;
        if (auto found = std::ranges::find(ids, achieveId); found != ids.end())
            ids.erase(found);
    }
    return true;
}

bool AchieveSeen::IsSeen(uint32_t methodologyId, uint32_t gameId, int32_t achieveId) const {
    auto* entry = GetAchievesFor(methodologyId, gameId);
    return entry && Contains(*entry, achieveId);
}

int AchieveSeen::getCountNotSeen(uint32_t methodologyId, uint32_t gameId,
                                 const std::vector<ScoreAchieve>* achieves) const {
    if (!achieves)
        return 0;
    auto* entry = GetAchievesFor(methodologyId, gameId);
    if (!entry)
        return int(achieves->size());
    return int(std::ranges::count_if(
        *achieves, [&](const ScoreAchieve& achieve) { return !Contains(*entry, int32_t(achieve.achieveId)); }));
}

} // namespace records
