#pragma once

#include "framework/texts/SLocalizationManager.h"

namespace ui::shell {

/// The text of a key, in the user's language.
inline std::string GetString(const std::string& key) {
    return framework::SLocalizationManager::Instance().GetString(key);
}

} // namespace ui::shell
