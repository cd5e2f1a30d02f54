#pragma once

#include "framework/texts/SLocalizationManager.h"
#include "widgets/text/LocalizedText.h"

namespace framework {

/// Returns the text for `key` in the user's language.
inline widgets::LocalizedText GetString(const std::string& key) {
    return [key] { return SLocalizationManager::Instance().GetString(key); };
}

/// Returns the text for `key`, or `otherwise` if the text table doesn't contain the key.
inline std::string GetStringOr(const std::string& key, const std::string& otherwise) {
    auto& texts = SLocalizationManager::Instance();
    return texts.ContainsStringKey(key) ? texts.GetString(key) : otherwise;
}

} // namespace framework
