#pragma once

#include <array>
#include <string>
#include <string_view>

namespace engine {

/// The number and date formats of a language. References to cultures stay valid, because cultures are never destroyed.
struct Culture {
    std::string name; ///< such as "en-US"; empty for the invariant culture
    std::string decimalSeparator;
    std::array<std::string, 12> monthNames; ///< in the form used in dates, such as "января" in "5 января"
    std::array<std::string, 12> shortMonthNames; ///< such as "янв."
    std::array<std::string, 7> dayNames; ///< starting with Sunday
    std::array<std::string, 7> shortDayNames;
    std::array<std::string, 2> amPmNames;
    std::string shortDatePattern;
    std::string shortTimePattern;

    /// Returns a culture with English names, a decimal point and dates like 12/31/2024, for logs, files and other data
    /// that programs read.
    static const Culture& Invariant();
    /// Finds a culture by its name, such as "ru-RU". If only the region is unknown, returns the culture of the
    /// language. If the language is unknown, returns the invariant culture.
    static const Culture& Get(std::string_view name);

    /// Returns the default culture for formatting, which is the invariant one until SetCurrent() is called. Any thread
    /// may call this.
    static const Culture& Current();
    static void SetCurrent(const Culture& culture);
};

} // namespace engine
