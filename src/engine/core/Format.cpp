#include "engine/core/Format.h"

#include "engine/core/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace engine {

namespace {

constexpr size_t maxWidth = 1000;

/// A number as its decimal digits: 0.d₁d₂d₃… × 10^point.
struct Decimal {
    bool negative = false;
    std::string digits; // without leading and trailing zeros
    int point = 0;
    bool whole = false; // converted from an integer type

    bool IsZero() const { return digits.empty(); }

    void Trim() {
        const size_t first = std::min(digits.find_first_not_of('0'), digits.size());
        digits.erase(0, first);
        point -= int(first);
        digits.erase(digits.find_last_not_of('0') + 1);
        if (digits.empty())
            point = 0;
    }

    /// Rounds to this many decimal places. Halves are rounded away from zero.
    void Round(int decimals) {
        const int keep = point + decimals;
        if (keep >= int(digits.size()))
            return;
        const bool up = keep >= 0 && digits[keep] >= '5';
        digits.resize(std::max(keep, 0));
        if (up) {
            digits.insert(0, 1, '0');
            ++point;
            size_t i = digits.size() - 1;
            while (digits[i] == '9')
                digits[i--] = '0';
            ++digits[i];
        }
        Trim();
    }

    std::string Integer() const {
        std::string text = digits.substr(0, std::clamp<int>(point, 0, int(digits.size())));
        text.append(std::max(0, point - int(text.size())), '0');
        return text;
    }

    std::string Fraction() const {
        if (point >= int(digits.size()))
            return "";
        return std::string(std::max(0, -point), '0') + digits.substr(std::max(0, point));
    }
};

template <class Number>
Decimal ToDecimal(Number value) {
    char text[64];
    Decimal result;
    if constexpr (std::is_integral_v<Number>) {
        result.digits = std::string(text, std::to_chars(text, text + sizeof text, value).ptr);
        result.whole = true;
    } else {
        const char* end = std::to_chars(text, text + sizeof text, value, std::chars_format::scientific).ptr;
        result.digits.assign(static_cast<const char*>(text), end);
        const size_t e = result.digits.find('e');
        const bool minus = result.digits[e + 1] == '-';
        int exponent = 0;
        std::from_chars(text + e + 2, end, exponent);
        result.digits.resize(e);
        std::erase(result.digits, '.');
        result.point = (minus ? -exponent : exponent) + 1;
    }
    if (result.digits[0] == '-') {
        result.negative = true;
        result.digits.erase(0, 1);
    }
    if (result.whole)
        result.point = int(result.digits.size());
    result.Trim();
    return result;
}

std::string InsertGroupSeparators(std::string digits, const std::string& separator) {
    for (int i = int(digits.size()) - 3; i > 0; i -= 3)
        digits.insert(size_t(i), separator);
    return digits;
}

std::string AddSign(const Decimal& number, const std::string& text) {
    return (number.negative && !number.IsZero() ? "-" : "") + text;
}

std::string FormatShortest(const Decimal& number, const Culture& culture) {
    if (number.IsZero())
        return "0";
    if (!number.whole && (number.point > 15 || number.point < -4)) {
        const int exponent = number.point - 1;
        std::string text = number.digits.substr(0, 1);
        if (number.digits.size() > 1)
            text += culture.decimalSeparator + number.digits.substr(1);
        const std::string power = std::to_string(std::abs(exponent));
        return AddSign(number, text + (exponent < 0 ? "E-" : "E+") + (power.size() < 2 ? "0" : "") + power);
    }
    const std::string integer = number.Integer(), fraction = number.Fraction();
    return AddSign(number,
                   (integer.empty() ? "0" : integer) + (fraction.empty() ? "" : culture.decimalSeparator + fraction));
}

std::string FormatFixed(Decimal number, int decimals, bool groups, const Culture& culture) {
    number.Round(decimals);
    std::string text = number.Integer();
    if (text.empty())
        text = "0";
    if (groups)
        text = InsertGroupSeparators(text, culture.groupSeparator);
    std::string fraction = number.Fraction();
    fraction.resize(size_t(decimals), '0');
    return AddSign(number, text + (decimals > 0 ? culture.decimalSeparator + fraction : ""));
}

/// A parsed number format such as "#,##0.0#".
struct NumberPattern {
    int integerPlaceholders = 0, minIntegerDigits = 0;
    int maxFractionDigits = 0, minFractionDigits = 0;
    bool groups = false, percent = false;

    explicit NumberPattern(std::string_view text) {
        bool fraction = false;
        for (const char c : text) {
            fraction = fraction || c == '.';
            percent = percent || c == '%';
            groups = groups || (c == ',' && !fraction);
            if (c != '0' && c != '#')
                continue;
            if (fraction) {
                ++maxFractionDigits;
                minFractionDigits = c == '0' ? maxFractionDigits : minFractionDigits;
            } else {
                ++integerPlaceholders;
                minIntegerDigits += c == '0' || minIntegerDigits > 0 ? 1 : 0;
            }
        }
    }
};

std::string FormatWithPattern(Decimal number, std::string_view text, const Culture& culture) {
    const NumberPattern pattern(text);
    if (pattern.percent && !number.IsZero())
        number.point += 2;
    number.Round(pattern.maxFractionDigits);
    std::string integer = number.Integer();
    if (int(integer.size()) < pattern.minIntegerDigits)
        integer.insert(0, pattern.minIntegerDigits - integer.size(), '0');
    std::string fraction = number.Fraction();
    if (int(fraction.size()) < pattern.minFractionDigits)
        fraction.resize(size_t(pattern.minFractionDigits), '0');

    // The digits of the integer part fill its placeholders from the right. Surplus digits go before the first
    // placeholder. The decimals fill their placeholders from the left.
    std::string result;
    int placeholderCount = 0;
    size_t written = 0, decimal = 0;
    bool inFraction = false;
    for (const char c : text) {
        if (c == '.' && !inFraction) {
            inFraction = true;
            if (pattern.integerPlaceholders == 0)
                result += integer;
            if (!fraction.empty())
                result += culture.decimalSeparator;
        } else if ((c == '0' || c == '#') && !inFraction) {
            const int left = pattern.integerPlaceholders - ++placeholderCount;
            for (; int(integer.size() - written) > left; ++written) {
                const size_t rest = integer.size() - written;
                if (pattern.groups && written > 0 && rest % 3 == 0)
                    result += culture.groupSeparator;
                result += integer[written];
            }
        } else if (c == '0' || c == '#') {
            if (decimal < fraction.size())
                result += fraction[decimal++];
        } else if (c != ',' || inFraction) {
            result += c;
        }
    }
    return AddSign(number, result);
}

std::optional<std::string> TryFormat(const Decimal& number, std::string_view spec, const Culture& culture) {
    if (spec.empty())
        return FormatShortest(number, culture);
    const char letter = char(spec[0] & ~0x20);
    if (letter < 'A' || letter > 'Z')
        return FormatWithPattern(number, spec, culture);
    int digits = letter == 'D' ? 1 : 2;
    if (spec.size() > 3 ||
        (spec.size() > 1 &&
         std::from_chars(spec.data() + 1, spec.data() + spec.size(), digits).ptr != spec.data() + spec.size()))
        return std::nullopt;
    if (digits < 0)
        return std::nullopt;
    if (letter == 'F' || letter == 'N')
        return FormatFixed(number, digits, letter == 'N', culture);
    if (letter != 'D' || !number.whole)
        return std::nullopt;
    std::string text = number.Integer();
    text.insert(0, std::max(0, digits - int(text.size())), '0');
    return AddSign(number, text);
}

template <class Number>
std::optional<std::string> TryFormat(Number value, std::string_view spec, const Culture& culture) {
    if constexpr (std::is_floating_point_v<Number>) {
        if (std::isnan(value))
            return "NaN";
        if (std::isinf(value))
            return value > 0 ? "∞" : "-∞";
    }
    return TryFormat(ToDecimal(value), spec, culture);
}

template <class Number>
std::string FormatIgnoringInvalidSpec(Number value, std::string_view spec, const Culture& culture) {
    const auto text = TryFormat(value, spec, culture);
    return text ? *text : *TryFormat(value, {}, culture);
}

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

/// A format item: "{index,width:spec}".
struct Item {
    size_t index = 0;
    int width = 0;
    std::string_view spec;
};

/// Parses the item after its opening brace, and moves `at` past the closing one. Returns nullopt if the item is
/// malformed.
std::optional<Item> ReadItem(std::string_view text, size_t& at) {
    const size_t end = text.find('}', at);
    if (end == text.npos)
        return std::nullopt;
    std::string_view body = text.substr(at, end - at);
    at = end + 1;
    Item item;
    if (const size_t colon = body.find(':'); colon != body.npos) {
        item.spec = body.substr(colon + 1);
        body = body.substr(0, colon);
    }
    if (const size_t comma = body.find(','); comma != body.npos) {
        const auto width = ReadNumber<int>(body.substr(comma + 1));
        if (!width || size_t(std::abs(int64_t(*width))) > maxWidth)
            return std::nullopt;
        item.width = *width;
        body = body.substr(0, comma);
    }
    const auto index = ReadNumber<int>(body);
    if (!index || *index < 0 || item.spec.find('{') != item.spec.npos)
        return std::nullopt;
    item.index = size_t(*index);
    return item;
}

std::string PadToWidth(std::string text, int width) {
    const size_t length = Utf16Length(text), wanted = size_t(std::abs(width));
    if (length < wanted)
        text.insert(width > 0 ? 0 : text.size(), wanted - length, ' ');
    return text;
}

} // namespace

FormatArgument::FormatArgument(bool value) : value(BoolText(value)) {}

std::optional<std::string> FormatArgument::Text(std::string_view spec, const Culture& culture) const {
    return std::visit(
        [&](const auto& argument) -> std::optional<std::string> {
            using Argument = std::decay_t<decltype(argument)>;
            if constexpr (std::is_same_v<Argument, std::string>)
                return argument;
            else if constexpr (std::is_same_v<Argument, DateTime>)
                return argument.Format(spec.empty() ? "g" : spec, culture);
            else
                return TryFormat(argument, spec, culture);
        },
        value);
}

std::string FormatWithArguments(const Culture& culture, std::string_view text,
                                std::span<const FormatArgument> arguments) {
    std::string result;
    for (size_t at = 0; at < text.size();) {
        const char c = text[at++];
        if (c != '{' && c != '}') {
            result += c;
        } else if (at < text.size() && text[at] == c) {
            result += c;
            ++at;
        } else {
            const auto item = c == '{' ? ReadItem(text, at) : std::nullopt;
            if (!item || item->index >= arguments.size())
                return std::string(text);
            const auto shown = arguments[item->index].Text(item->spec, culture);
            if (!shown)
                return std::string(text);
            result += PadToWidth(*shown, item->width);
        }
    }
    return result;
}

std::string NumberText(double value, std::string_view spec, const Culture& culture) {
    return FormatIgnoringInvalidSpec(value, spec, culture);
}

std::string NumberText(float value, std::string_view spec, const Culture& culture) {
    return FormatIgnoringInvalidSpec(value, spec, culture);
}

std::string NumberText(int64_t value, std::string_view spec, const Culture& culture) {
    return FormatIgnoringInvalidSpec(value, spec, culture);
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
