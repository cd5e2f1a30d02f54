#pragma once

#include "engine/core/Culture.h"
#include "records/LocalizationLanguage.h"

#include <string>

namespace framework {

/// Provides the texts in the user's language.
class ISLocalizationManager {
public:
    virtual ~ISLocalizationManager() = default;

    virtual records::LocalizationLanguage CurrentLocalizationLanguage() const = 0;
    /// Returns the key of the language's text table, such as "EN".
    virtual const std::string& CurrentLocalizationLanguageName() const = 0;
    virtual const std::string& CurrentCultureName() const = 0; ///< such as "en-US"
    virtual const engine::Culture& CurrentCultureInfo() const = 0;
    virtual bool ContainsStringKey(const std::string& key) const = 0;
    virtual std::string GetString(const std::string& key) const = 0;
    virtual void Init() = 0;
};

} // namespace framework
