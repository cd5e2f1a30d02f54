#pragma once

#include "framework/texts/SLocalizationManager.h"

namespace framework {

/// The text of a key, in the user's language.
inline std::string GetString(const std::string& key) {
    return SLocalizationManager::Instance().GetString(key);
}

} // namespace framework
