#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <utility>
#include <vector>

namespace records {

/// Groups and methods that are shown locked.
struct TrainingLockList {
    bool isEnabledGroups = false;
    bool isEnabledMethods = false;
    std::vector<uint32_t> lockedGroupIds;
    std::vector<uint32_t> lockedMethodIds;

    TrainingLockList() = default;
    TrainingLockList(std::vector<uint32_t> lockedGroupIds, std::vector<uint32_t> lockedMethodIds)
        : TrainingLockList(false, false, std::move(lockedGroupIds), std::move(lockedMethodIds)) {}
    TrainingLockList(bool isEnabledGroups, bool isEnabledMethods, std::vector<uint32_t> lockedGroupIds,
                     std::vector<uint32_t> lockedMethodIds)
        : isEnabledGroups(isEnabledGroups), isEnabledMethods(isEnabledMethods),
          lockedGroupIds(std::move(lockedGroupIds)), lockedMethodIds(std::move(lockedMethodIds)) {}
};
BOOST_DESCRIBE_STRUCT(TrainingLockList, (), (isEnabledGroups, isEnabledMethods, lockedGroupIds, lockedMethodIds))

} // namespace records
