#pragma once

#include "widgets/text/TextLookup.h"

#include <concepts>

namespace widgets {

/// Text in the user's language. Labels retranslate it when the language changes. The base class std::string holds the
/// latest translation.
///
///     label->SetText([charge] { return Format(GetString("battery_value"), charge); });
class LocalizedText : public std::string {
public:
    LocalizedText() = default;
    LocalizedText(std::string fixed) : std::string(std::move(fixed)) {}
    LocalizedText(const char* fixed) : std::string(fixed) {}
    /// `make` returns the text in the current language. It is called again when the language changes, so its captures
    /// must live as long as any label that shows the text.
    template <std::invocable Make>
    LocalizedText(Make make) : std::string(make()), make(std::move(make)) {}

    bool IsOutdated() const { return make && version != TextLookup::Version(); }
    const std::string& InCurrentLanguage() {
        if (IsOutdated()) {
            version = TextLookup::Version();
            assign(make());
        }
        return *this;
    }

private:
    std::function<std::string()> make; ///< null if the text is the same in all languages
    unsigned version = TextLookup::Version();
};

} // namespace widgets
