#pragma once

#include <array>
#include <string>
#include <string_view>

namespace engine {

/// How a language writes numbers and dates. Cultures live as long as the program.
struct Culture {
    std::string name; ///< "en-US"; empty for the invariant culture
    std::string decimalSeparator;
    std::string groupSeparator;
    std::array<std::string, 12> monthNames; ///< as used beside a day: "января"
    std::array<std::string, 12> shortMonthNames; ///< "янв."
    std::array<std::string, 7> dayNames; ///< from Sunday on
    std::array<std::string, 7> shortDayNames;
    std::array<std::string, 2> dayHalves; ///< "AM", "PM"
    std::string shortDatePattern;
    std::string shortTimePattern;

    /// English names, point and ISO-like dates: for logs, files and everything that machines read.
    static const Culture& Invariant();
    /// By name, "ru-RU"; an unknown region gives its language's culture, an unknown language the invariant one.
    static const Culture& Get(std::string_view name);

    /// What formatting without a named culture uses; invariant until set. Safe on any thread.
    static const Culture& Current();
    static void SetCurrent(const Culture& culture);
};

} // namespace engine
