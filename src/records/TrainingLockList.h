#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace records {

/// Determines which training methods, and which groups of methods, are shown as locked. If a list of ids is nullopt,
/// the `listItemDefaultLock` of each method or group is used instead. If a list is empty, nothing is locked.
struct TrainingLockList {
    using IdList = std::vector<uint32_t>;

    bool isEnabledGroups = false;
    bool isEnabledMethods = false;
    std::optional<IdList> lockedGroupIds;
    std::optional<IdList> lockedMethodIds;

    TrainingLockList() = default;
    TrainingLockList(IdList lockedGroupIds, IdList lockedMethodIds)
        : TrainingLockList(false, false, std::move(lockedGroupIds), std::move(lockedMethodIds)) {}
    TrainingLockList(bool isEnabledGroups, bool isEnabledMethods, IdList lockedGroupIds, IdList lockedMethodIds)
        : isEnabledGroups(isEnabledGroups), isEnabledMethods(isEnabledMethods),
          lockedGroupIds(std::move(lockedGroupIds)), lockedMethodIds(std::move(lockedMethodIds)) {}
};
BOOST_DESCRIBE_STRUCT(TrainingLockList, (), (isEnabledGroups, isEnabledMethods, lockedGroupIds, lockedMethodIds))

} // namespace records
