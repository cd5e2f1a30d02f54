#pragma once

#include "records/Group.h"
#include "records/Methodology.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace records {

/// One entry of the list of methods and groups.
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

/// The methods of a group with their list entries, or a single method without a group.
struct MethodologyItemModel {
    std::vector<Methodology> methodology;
    std::vector<MethodsScrollViewEntryModel> methodsScrollViewEntryModel;
};

/// All groups and methods, prepared for the screens.
struct GroupMethodologesModel {
    std::vector<Group> group;
    std::vector<MethodsScrollViewEntryModel> methodsScrollViewEntryModel;
    std::vector<MethodologyItemModel> methodologyItems;
};

} // namespace records
