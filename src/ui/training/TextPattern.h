#pragma once

#include "framework/texts/SLocalizationManager.h"

namespace ui::training {

/// A date's or time's pattern from the text tables, where they have one.
inline std::string PatternOf(const std::string& key, const std::string& otherwise) {
    auto& texts = framework::SLocalizationManager::Instance();
    return texts.ContainsStringKey(key) ? texts.GetString(key) : otherwise;
}

} // namespace ui::training
