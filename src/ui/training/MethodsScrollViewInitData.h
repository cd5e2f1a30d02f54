#pragma once

#include "records/GroupMethodologesModel.h"

#include <memory>
#include <string>
#include <vector>

namespace ui::training {

using MethodsEntry = records::MethodsScrollViewEntryModel;

/// One level of the methods menu. The address of the list identifies it: a view that already shows this list has
/// nothing to do.
struct MethodsScrollViewInitData {
    std::string headerTitleText;
    bool hasHeaderLeftButton = false; ///< to the level above
    std::shared_ptr<std::vector<MethodsEntry>> items;
};

} // namespace ui::training
