#pragma once

#include "records/Group.h"
#include "records/Methodology.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace records {

/// An entry in the menu of groups and training methods.
struct MethodsScrollViewEntryModel {
    uint32_t entryItemId = 0; ///< id of the group or method
    int32_t parentId = 0; ///< id of the parent group; -1 for top-level groups and for methods
    int32_t childCount = 0;
    int32_t order = 0;
    std::string backgroundTextureAssetName;
    bool entryLocked = false;
    bool icDisabled = false;
    std::string icCustomId;
    int32_t backgroundTextureTopAnchorAbsolute = 0;
    std::string text, caption; ///< texts in the user's language, set by the menu that shows them
    std::optional<MethodType> methodTypeImg; ///< determines the icon of a method; nullopt for groups

    bool isMethodology() const { return methodTypeImg.has_value(); }
};

/// The training methods of one group, with their menu entries. A training method without a group has its own
/// MethodologyItemModel, which contains only this method and no menu entries.
struct MethodologyItemModel {
    std::vector<Methodology> methodology;
    std::vector<MethodsScrollViewEntryModel> methodsScrollViewEntryModel;
};

/// All training methods and their groups, with the entries of the menu that lists them.
struct GroupMethodologesModel {
    std::vector<Group> group;
    std::vector<MethodsScrollViewEntryModel> methodsScrollViewEntryModel;
    std::vector<MethodologyItemModel> methodologyItems;
};

} // namespace records
