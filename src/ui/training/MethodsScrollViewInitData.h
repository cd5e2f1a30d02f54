#pragma once

#include "records/GroupMethodologesModel.h"

#include <memory>
#include <string>
#include <vector>

namespace ui::training {

using MethodsEntry = records::MethodsScrollViewEntryModel;

/// One level of the menu that lists the training methods. Views compare the pointer `items` to find out whether they
/// already show the level.
struct MethodsScrollViewInitData {
    std::string headerTitleText;
    bool hasHeaderLeftButton = false; ///< true if there is a button that opens the level above
    std::shared_ptr<std::vector<MethodsEntry>> items;
};

} // namespace ui::training
