#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// A group of training methods.
struct Group {
    uint32_t id = 0; ///< methods refer to it by `groupId`; 0 is no group
    std::string nameId; ///< text key
    std::string descId; ///< text key
    std::string icId; ///< content file
    int32_t icTopAnchorAbsolute = 0;
    bool listItemDefaultLock = false; ///< used while the remote lock list is not available
    std::vector<Group> child;
};
BOOST_DESCRIBE_STRUCT(Group, (), (id, nameId, descId, icId, icTopAnchorAbsolute, listItemDefaultLock, child))

/// The file "group.json".
struct GroupArray {
    std::vector<Group> groups;
};
BOOST_DESCRIBE_STRUCT(GroupArray, (), (groups))

} // namespace records
