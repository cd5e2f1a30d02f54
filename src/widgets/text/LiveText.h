#pragma once

#include "widgets/text/TextKeys.h"

#include <concepts>

namespace widgets {

/// A text that can be asked for again. A label that is given one whole follows the language; for everybody else it is
/// the string that it is now.
///
///     label->SetText([charge] { return Format(GetString("battery_value"), charge); });
class LiveText : public std::string {
public:
    LiveText() = default;
    LiveText(std::string fixed) : std::string(std::move(fixed)) {}
    LiveText(const char* fixed) : std::string(fixed) {}
    /// What it captures must live as long as any label that shows it.
    template <std::invocable Make>
    LiveText(Make make) : std::string(make()), make(std::move(make)) {}

    bool IsOld() const { return make && version != TextKeys::Version(); }
    /// In the present language.
    const std::string& Now() {
        if (IsOld()) {
            version = TextKeys::Version();
            assign(make());
        }
        return *this;
    }

private:
    std::function<std::string()> make; ///< none: it is the same in all languages
    unsigned version = TextKeys::Version();
};

} // namespace widgets
