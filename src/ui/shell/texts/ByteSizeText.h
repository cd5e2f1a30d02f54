#pragma once

#include "framework/Utility.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

/// Converts a size to a readable amount and its unit, in the user's language.
inline std::pair<std::string, std::string> ByteSizeText(int64_t bytes) {
    return framework::Utility::HumanRedableSizeFromBytes(
        bytes, {GetString("size_b"), GetString("size_kb"), GetString("size_mb"), GetString("size_gb"), "TB"});
}

} // namespace ui::shell
