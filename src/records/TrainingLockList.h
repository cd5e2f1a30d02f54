#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace records {

/// The IDs of the locked training methods and method groups. If one of the two lists is nullopt, `listItemDefaultLock`
/// of each method or group determines whether it is locked.
struct TrainingLockList {
    using IdList = std::vector<uint32_t>;

    bool isEnabledGroups = false; ///< if false, no group is locked
    bool isEnabledMethods = false; ///< if false, no method is locked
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
