#pragma once

#include "engine/core/Culture.h"
#include "engine/core/DateTime.h"
#include "engine/core/EnumNames.h"

#include <array>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace engine {

/// A value that Format() can insert into a string.
class FormatArgument {
public:
    FormatArgument(bool value);
    FormatArgument(float value) : value(value) {}
    FormatArgument(double value) : value(value) {}
    FormatArgument(DateTime value) : value(value) {}
    FormatArgument(std::string_view text) : value(std::string(text)) {}
    FormatArgument(const std::string& text) : value(text) {}
    FormatArgument(const char* text) : value(std::string(text ? text : "")) {}
    template <std::signed_integral Int>
    FormatArgument(Int number) : value(int64_t(number)) {}
    template <std::unsigned_integral Int>
    FormatArgument(Int number) : value(uint64_t(number)) {}
    template <DescribedEnum E>
    FormatArgument(E code) : value(EnumName(code)) {}
    template <class E>
        requires(std::is_enum_v<E> && !DescribedEnum<E>)
    FormatArgument(E code) : FormatArgument(static_cast<std::underlying_type_t<E>>(code)) {}

    /// Formats the value according to `spec`, the part after the colon in "{0:F2}". Returns nullopt if the value
    /// doesn't support this spec.
    std::optional<std::string> Text(std::string_view spec, const Culture& culture) const;

private:
    std::variant<int64_t, uint64_t, float, double, DateTime, std::string> value;
};

/// Replaces "{0}", "{1:D2}", "{0:0.##}" or "{0,8:F2}" with the arguments, and "{{" and "}}" with braces. Numbers take
/// the specs of NumberText(), dates the patterns of DateTime::Format(). If the text is malformed, or an argument is
/// missing or doesn't fit its spec, the text is returned unchanged.
std::string FormatWithArguments(const Culture& culture, std::string_view text,
                                std::span<const FormatArgument> arguments);

template <class... Args>
std::string Format(const Culture& culture, std::string_view text, const Args&... args) {
    const std::array<FormatArgument, sizeof...(Args)> list{FormatArgument(args)...};
    return FormatWithArguments(culture, text, list);
}

/// Inserts the arguments into the text, with the number and date formats of the current culture.
template <class... Args>
std::string Format(std::string_view text, const Args&... args) {
    return Format(Culture::Current(), text, args...);
}

/// Formats a number according to `spec`:
/// - empty: the shortest text that gives the same number
/// - F3: three decimals; F means F2
/// - N3: three decimals, and group separators; N means N2
/// - D3: a whole number with at least three digits; D means D1
/// - a pattern such as "0.##", "00.0", "#,##0" or "0%" (multiplied by 100)
///
/// An unknown spec counts as empty. Halves are rounded away from zero. Rounding uses the decimal digits of the number,
/// not its binary value, so 2.675 becomes 2.68.
std::string NumberText(double value, std::string_view spec = {}, const Culture& culture = Culture::Current());
std::string NumberText(float value, std::string_view spec = {}, const Culture& culture = Culture::Current());
std::string NumberText(int64_t value, std::string_view spec = {}, const Culture& culture = Culture::Current());
inline std::string NumberText(int value, std::string_view spec = {}, const Culture& culture = Culture::Current()) {
    return NumberText(int64_t(value), spec, culture);
}

/// Parses the whole text as a number with the culture's decimal separator. White space around it is allowed. Returns
/// nullopt if the text isn't a number or is out of range.
std::optional<float> ParseFloat(std::string_view text, const Culture& culture = Culture::Current());
std::optional<double> ParseDouble(std::string_view text, const Culture& culture = Culture::Current());
/// Parses the whole text as a 32- or 64-bit integer. Returns nullopt if it isn't an integer or is out of range.
template <std::integral Int>
std::optional<Int> ParseInteger(std::string_view text);

} // namespace engine
