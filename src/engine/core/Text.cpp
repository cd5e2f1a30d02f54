#include "engine/core/Text.h"

#include <sodium.h>
#include <unicode/uchar.h>

namespace engine {

namespace {

constexpr char32_t replacementCharacter = 0xFFFD;
constexpr std::string_view whiteSpace = " \t\r\n\v\f";

struct Character {
    char32_t code;
    size_t bytes;
    bool valid = true;

    size_t Units() const { return code > 0xFFFF ? 2 : 1; }
};

/// Returns the first character of the text. If the text starts with an invalid sequence, returns U+FFFD and the length
/// of the sequence in bytes.
Character DecodeFirst(std::string_view text) {
    const auto lead = static_cast<unsigned char>(text[0]);
    if (lead < 0x80)
        return {lead, 1};
    const size_t length = lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : 2;
    if (lead < 0xC2 || lead > 0xF4)
        return {replacementCharacter, 1, false};
    char32_t code = lead & (0x7F >> length);
    for (size_t i = 1; i < length; ++i) {
        const unsigned char next = i < text.size() ? static_cast<unsigned char>(text[i]) : 0;
        unsigned char min = 0x80, max = 0xBF;
        if (i == 1) {
            // These bounds exclude overlong forms, surrogates and codes beyond U+10FFFF.
            min = lead == 0xE0 ? 0xA0 : lead == 0xF0 ? 0x90 : 0x80;
            max = lead == 0xED ? 0x9F : lead == 0xF4 ? 0x8F : 0xBF;
        }
        if (next < min || next > max)
            return {replacementCharacter, i, false};
        code = code << 6 | (next & 0x3F);
    }
    return {code, length};
}

template <class Visitor>
void ForEachCharacter(std::string_view text, Visitor&& visit) {
    while (!text.empty()) {
        const Character character = DecodeFirst(text);
        visit(character);
        text.remove_prefix(character.bytes);
    }
}

/// Returns how many bytes of the text fit into `units` UTF-16 code units.
size_t Utf16PrefixByteCount(std::string_view text, size_t units) {
    size_t bytes = 0;
    while (bytes < text.size()) {
        const Character character = DecodeFirst(text.substr(bytes));
        if (character.Units() > units)
            break;
        units -= character.Units();
        bytes += character.bytes;
    }
    return bytes;
}

template <class Change>
std::string MapCharacters(std::string_view text, Change&& change) {
    std::string result;
    result.reserve(text.size());
    ForEachCharacter(text, [&](Character character) { AppendUtf8(result, change(character.code)); });
    return result;
}

} // namespace

size_t Utf16Length(std::string_view text) {
    size_t length = 0;
    ForEachCharacter(text, [&](Character character) { length += character.Units(); });
    return length;
}

std::string_view Utf16Prefix(std::string_view text, size_t length) {
    return text.substr(0, Utf16PrefixByteCount(text, length));
}

std::string_view Utf16Substring(std::string_view text, size_t start, size_t length) {
    size_t units = 0;
    while (units < start && !text.empty()) {
        const Character character = DecodeFirst(text);
        units += character.Units();
        text.remove_prefix(character.bytes);
    }
    // If `start` is in the middle of a surrogate pair, the whole character is skipped. Its second half still counts
    // towards `length`.
    const size_t skipped = units > start ? units - start : 0;
    return length <= skipped ? text.substr(0, 0) : Utf16Prefix(text, length - skipped);
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string result;
    result.reserve(text.size());
    ForEachCharacter(text, [&](Character character) {
        if (character.code <= 0xFFFF) {
            result += char16_t(character.code);
            return;
        }
        result += char16_t(0xD800 + ((character.code - 0x10000) >> 10));
        result += char16_t(0xDC00 + ((character.code - 0x10000) & 0x3FF));
    });
    return result;
}

std::string FromUtf16(std::u16string_view text) {
    std::string result;
    result.reserve(text.size());
    for (size_t i = 0; i < text.size(); ++i) {
        char32_t code = text[i];
        if (code >= 0xD800 && code <= 0xDBFF && i + 1 < text.size() && text[i + 1] >= 0xDC00 && text[i + 1] <= 0xDFFF)
            code = 0x10000 + ((code - 0xD800) << 10) + (text[++i] - 0xDC00);
        AppendUtf8(result, code);
    }
    return result;
}

void AppendUtf8(std::string& text, char32_t c) {
    if (c > 0x10FFFF || (c >= 0xD800 && c <= 0xDFFF))
        c = replacementCharacter;
    if (c < 0x80) {
        text += char(c);
    } else if (c < 0x800) {
        text += char(0xC0 | c >> 6);
        text += char(0x80 | (c & 0x3F));
    } else if (c < 0x10000) {
        text += char(0xE0 | c >> 12);
        text += char(0x80 | (c >> 6 & 0x3F));
        text += char(0x80 | (c & 0x3F));
    } else {
        text += char(0xF0 | c >> 18);
        text += char(0x80 | (c >> 12 & 0x3F));
        text += char(0x80 | (c >> 6 & 0x3F));
        text += char(0x80 | (c & 0x3F));
    }
}

std::string RepairUtf8(std::string_view text) {
    return MapCharacters(text, [](char32_t c) { return c; });
}

bool IsUtf8(std::string_view text) {
    bool valid = true;
    ForEachCharacter(text, [&](Character character) { valid = valid && character.valid; });
    return valid;
}

std::string ToUpper(std::string_view text) {
    return MapCharacters(text, u_toupper);
}

std::string ToLower(std::string_view text) {
    return MapCharacters(text, u_tolower);
}

bool EqualsNoCase(std::string_view a, std::string_view b) {
    return ToLower(a) == ToLower(b);
}

bool StartsWithNoCase(std::string_view text, std::string_view start) {
    return ToLower(text).starts_with(ToLower(start));
}

bool ContainsNoCase(std::string_view text, std::string_view part) {
    return ToLower(text).find(ToLower(part)) != std::string::npos;
}

std::string_view Trim(std::string_view text) {
    const size_t first = text.find_first_not_of(whiteSpace);
    if (first == text.npos)
        return {};
    return text.substr(first, text.find_last_not_of(whiteSpace) - first + 1);
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> parts;
    while (!separator.empty()) {
        const size_t at = text.find(separator);
        if (at == text.npos)
            break;
        parts.emplace_back(text.substr(0, at));
        text.remove_prefix(at + separator.size());
    }
    parts.emplace_back(text);
    return parts;
}

std::string Join(const std::vector<std::string>& parts, std::string_view separator) {
    std::string text;
    for (size_t i = 0; i < parts.size(); ++i) {
        if (i > 0)
            text += separator;
        text += parts[i];
    }
    return text;
}

std::string Replace(std::string_view text, std::string_view what, std::string_view with) {
    return what.empty() ? std::string(text) : Join(Split(text, what), with);
}

std::string BoolText(bool value) {
    return value ? "True" : "False";
}

std::string ToBase64(std::span<const uint8_t> bytes) {
    std::string text(sodium_base64_encoded_len(bytes.size(), sodium_base64_VARIANT_ORIGINAL), '\0');
    sodium_bin2base64(text.data(), text.size(), bytes.data(), bytes.size(), sodium_base64_VARIANT_ORIGINAL);
    text.pop_back();
    return text;
}

std::string ToBase64(std::string_view bytes) {
    return ToBase64(std::span(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()));
}

std::optional<std::vector<uint8_t>> FromBase64(std::string_view text) {
    std::vector<uint8_t> bytes(text.size() / 4 * 3 + 1); // sodium needs a buffer even for empty input
    size_t length = 0;
    if (sodium_base642bin(bytes.data(), bytes.size() - 1, text.data(), text.size(), nullptr, &length, nullptr,
                          sodium_base64_VARIANT_ORIGINAL) != 0)
        return std::nullopt;
    bytes.resize(length);
    return bytes;
}

std::string ToHex(std::span<const uint8_t> bytes) {
    static constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const uint8_t byte : bytes) {
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

} // namespace engine
