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
    uint32_t entryItemId = 0; ///< group or method
    int32_t parentId = 0; ///< -1 for top-level groups and for methods
    int32_t childCount = 0;
    int32_t order = 0;
    std::string backgroundTextureAssetName;
    bool entryLocked = false;
    bool icDisabled = false;
    std::string icCustomId;
    int32_t backgroundTextureTopAnchorAbsolute = 0;
    std::string text, caption; ///< in the person's language, by the menu that shows them
    std::optional<MethodType> methodTypeImg; ///< icon of a method; groups have none

    bool isMethodology() const { return methodTypeImg.has_value(); }
};

/// The methods of one place in the catalogue, with their list entries.
struct MethodologyItemModel {
    std::vector<Methodology> methodology;
    std::vector<MethodsScrollViewEntryModel> methodsScrollViewEntryModel;
};

/// The whole catalogue as the screens show it.
struct GroupMethodologesModel {
    std::vector<Group> group;
    std::vector<MethodsScrollViewEntryModel> methodsScrollViewEntryModel;
    std::vector<MethodologyItemModel> methodologyItems;
};

} // namespace records
