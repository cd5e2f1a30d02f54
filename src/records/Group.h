#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// A group of training methods.
struct Group {
    /// Training methods of this group have this id as their `groupId`. Must not be 0, because a `groupId` of 0 means
    /// that the method has no group.
    uint32_t id = 0;
    std::string nameId; ///< text key of the name
    std::string descId; ///< text key of the description
    std::string icId; ///< path of the icon, relative to the folder of "group.json"
    int32_t icTopAnchorAbsolute = 0;
    bool listItemDefaultLock = false; ///< true to lock the group if TrainingLockList::lockedGroupIds is nullopt
    std::vector<Group> child;
};
BOOST_DESCRIBE_STRUCT(Group, (), (id, nameId, descId, icId, icTopAnchorAbsolute, listItemDefaultLock, child))

/// Contents of the file "group.json".
struct GroupArray {
    std::vector<Group> groups;
};
BOOST_DESCRIBE_STRUCT(GroupArray, (), (groups))

} // namespace records
