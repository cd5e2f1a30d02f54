#pragma once

#include "records/GroupMethodologesModel.h"

#include <memory>
#include <string>
#include <vector>

namespace ui::training {

using MethodsEntry = records::MethodsScrollViewEntryModel;

/// One level of the training method menu. Views compare the `items` pointer to see if they already show this level.
struct MethodsScrollViewInitData {
    std::string headerTitleText;
    bool hasHeaderLeftButton = false; ///< true if the header has a button that opens the parent menu
    std::shared_ptr<std::vector<MethodsEntry>> items;
};

} // namespace ui::training
