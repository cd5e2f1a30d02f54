#pragma once

#include "engine/core/Culture.h"
#include "records/LocalizationLanguage.h"

#include <string>

namespace framework {

/// The texts in the user's language.
class ISLocalizationManager {
public:
    virtual ~ISLocalizationManager() = default;

    virtual records::LocalizationLanguage CurrentLocalizationLanguage() const = 0;
    virtual const std::string& CurrentLocalizationLanguageName() const = 0; ///< key of its table: "EN"
    virtual const std::string& CurrentCultureName() const = 0; ///< "en-US"
    virtual const engine::Culture& CurrentCultureInfo() const = 0;
    virtual bool ContainsStringKey(const std::string& key) const = 0;
    virtual std::string GetString(const std::string& key) const = 0;
    virtual void Init() = 0;
};

} // namespace framework
