#pragma once

#include "engine/core/Culture.h"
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

/// Returns the double that prints like the float: 0.1f becomes 0.1, not 0.10000000149.
double Widen(float value);

/// A value that Format() can insert into a string.
class FormatArgument {
public:
    FormatArgument(bool value);
    FormatArgument(float value) : value(Widen(value)) {}
    FormatArgument(double value) : value(value) {}
    FormatArgument(std::string_view text) : value(std::string(text)) {}
    FormatArgument(const std::string& text) : value(text) {}
    FormatArgument(const char* text) : value(std::string(text ? text : "")) {}
    template <std::integral Int>
    FormatArgument(Int number) : value(int64_t(number)) {}
    template <DescribedEnum E>
    FormatArgument(E code) : value(EnumName(code)) {}
    template <class E>
        requires(std::is_enum_v<E> && !DescribedEnum<E>)
    FormatArgument(E code) : FormatArgument(static_cast<std::underlying_type_t<E>>(code)) {}

    /// Formats the value according to `spec`, which NumberText() describes. Ignores `spec` if the value is a text.
    std::string Text(std::string_view spec, const Culture& culture) const;

private:
    std::variant<int64_t, double, std::string> value;
};

/// Replaces "{0}", "{1:D2}" or "{0:0.##}" with the arguments. NumberText() describes the specs after the colon. If the
/// text contains other braces, or an argument is missing, returns the text unchanged.
std::string FormatWithArguments(const Culture& culture, std::string_view text,
                                std::span<const FormatArgument> arguments);

template <class... Args>
std::string Format(const Culture& culture, std::string_view text, const Args&... args) {
    const std::array<FormatArgument, sizeof...(Args)> list{FormatArgument(args)...};
    return FormatWithArguments(culture, text, list);
}

/// Inserts the arguments into the text, with the number format of the current culture.
template <class... Args>
std::string Format(std::string_view text, const Args&... args) {
    return Format(Culture::Current(), text, args...);
}

/// Formats a number according to `spec`:
/// - empty: the shortest text that gives the same number
/// - F3 or 0.000: three decimals; F means F2
/// - 0.###: at most three decimals
/// - D3: at least three digits, with leading zeros; only for integers
///
/// Halves such as 0.5 are rounded away from zero. Don't use other specs: most of them count as empty.
inline std::string NumberText(const FormatArgument& number, std::string_view spec = {},
                              const Culture& culture = Culture::Current()) {
    return number.Text(spec, culture);
}

/// Adds leading zeros if the number has fewer digits.
std::string PadWithZeros(int64_t number, size_t digitCount);

/// Parses the whole text as a number with the culture's decimal separator. White space around it is allowed. Returns
/// nullopt if the text isn't a number or is out of range.
std::optional<float> ParseFloat(std::string_view text, const Culture& culture = Culture::Current());
std::optional<double> ParseDouble(std::string_view text, const Culture& culture = Culture::Current());
/// Parses the whole text as a 32- or 64-bit integer. Returns nullopt if it isn't an integer or is out of range.
template <std::integral Int>
std::optional<Int> ParseInteger(std::string_view text);

} // namespace engine
