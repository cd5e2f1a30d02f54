#include "engine/core/Format.h"

#include "engine/core/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {

namespace {

// Translated texts can ask for more by mistake.
constexpr uint32_t maxDecimals = 15, maxDigits = 20;

template <class Number>
std::optional<Number> ReadNumber(std::string_view text) {
    text = Trim(text);
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    Number value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        return std::nullopt;
    return value;
}

template <class Number>
std::optional<Number> ParseReal(std::string_view text, const Culture& culture) {
    // Reject a point if it isn't the decimal separator, because it may separate groups of digits: "1.234" can mean
    // 1234.
    if (culture.decimalSeparator != "." && text.find('.') != text.npos)
        return std::nullopt;
    return ReadNumber<Number>(Replace(text, culture.decimalSeparator, "."));
}

/// Returns the number of decimals in a spec such as "F2", "0.00" or "0.##", or nullopt for any other spec.
std::optional<size_t> DecimalCount(std::string_view spec) {
    if (spec.starts_with('F'))
        return ParseInteger<uint32_t>(spec.substr(1)).value_or(2);
    if (spec.empty() || spec.find_first_not_of("0#.") != spec.npos)
        return std::nullopt;
    const size_t point = spec.find('.');
    return point == spec.npos ? 0 : spec.size() - point - 1;
}

/// Formats with this many decimals, or with as many as the number has.
std::string DecimalText(double value, auto... decimals) {
    std::array<char, 400> text;
    value += 0; // turns -0 into 0
    return {text.data(), std::to_chars(text.begin(), text.end(), value, std::chars_format::fixed, decimals...).ptr};
}

std::string FormatValue(const std::string& text, std::string_view, const Culture&) {
    return text;
}

std::string FormatValue(double value, std::string_view spec, const Culture& culture) {
    std::string text = DecimalText(value);
    if (const auto count = DecimalCount(spec)) {
        const int decimals = int(std::min<size_t>(*count, maxDecimals));
        const double scale = std::pow(10, decimals), rounded = std::round(value * scale) / scale;
        text = spec.ends_with('#') ? DecimalText(rounded) : DecimalText(rounded, decimals);
    }
    if (const size_t point = text.find('.'); point != text.npos)
        text.replace(point, 1, culture.decimalSeparator);
    return text;
}

std::string FormatValue(int64_t value, std::string_view spec, const Culture& culture) {
    if (spec.starts_with('D'))
        return PadWithZeros(value, std::min(ParseInteger<uint32_t>(spec.substr(1)).value_or(1), maxDigits));
    return spec.empty() ? std::to_string(value) : FormatValue(double(value), spec, culture);
}

} // namespace

double Widen(float value) {
    if (!std::isfinite(value))
        return value;
    char text[32];
    const char* end = std::to_chars(text, text + sizeof text, value).ptr;
    double result = 0;
    std::from_chars(text, end, result);
    return result;
}

FormatArgument::FormatArgument(bool value) : value(BoolText(value)) {}

std::string FormatArgument::Text(std::string_view spec, const Culture& culture) const {
    return std::visit([&](const auto& argument) { return FormatValue(argument, spec, culture); }, value);
}

std::string FormatWithArguments(const Culture& culture, std::string_view text,
                                std::span<const FormatArgument> arguments) {
    std::string result;
    std::string_view rest = text;
    for (size_t open = rest.find_first_of("{}"); open != rest.npos; open = rest.find_first_of("{}")) {
        const size_t close = rest.find_first_of("{}", open + 1);
        const bool isPair = close != rest.npos && rest[open] == '{' && rest[close] == '}';
        const auto item = rest.substr(open + 1, close - open - 1);
        const size_t colon = item.find(':');
        const auto index = ParseInteger<uint32_t>(item.substr(0, colon));
        if (!isPair || !index || *index >= arguments.size())
            return std::string(text);
        const auto spec = colon == item.npos ? "" : item.substr(colon + 1);
        result.append(rest.substr(0, open)).append(arguments[*index].Text(spec, culture));
        rest.remove_prefix(close + 1);
    }
    result += rest;
    return result;
}

std::string PadWithZeros(int64_t number, size_t digitCount) {
    std::string text = std::to_string(number);
    text.insert(number < 0 ? 1 : 0, digitCount - std::min(digitCount, text.size()), '0');
    return text;
}

std::optional<float> ParseFloat(std::string_view text, const Culture& culture) {
    return ParseReal<float>(text, culture);
}

std::optional<double> ParseDouble(std::string_view text, const Culture& culture) {
    return ParseReal<double>(text, culture);
}

template <std::integral Int>
std::optional<Int> ParseInteger(std::string_view text) {
    return ReadNumber<Int>(text);
}

template std::optional<int32_t> ParseInteger(std::string_view text);
template std::optional<uint32_t> ParseInteger(std::string_view text);
template std::optional<int64_t> ParseInteger(std::string_view text);
template std::optional<uint64_t> ParseInteger(std::string_view text);

} // namespace engine
