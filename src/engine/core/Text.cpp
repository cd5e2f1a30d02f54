#include "engine/core/Text.h"

#include <sodium.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

namespace engine {

namespace {

constexpr std::string_view whiteSpace = " \t\r\n\v\f";

std::string ToUtf8(const icu::UnicodeString& text) {
    std::string result;
    text.toUTF8String(result);
    return result;
}

std::string MapCharacters(std::string_view text, UChar32 (*change)(UChar32)) {
    const auto original = icu::UnicodeString::fromUTF8(text);
    icu::UnicodeString result;
    for (int i = 0; i < original.length(); i = original.moveIndex32(i, 1))
        result.append(change(original.char32At(i)));
    return ToUtf8(result);
}

} // namespace

std::u16string ToUtf16(std::string_view text) {
    const auto converted = icu::UnicodeString::fromUTF8(text);
    return {converted.getBuffer(), size_t(converted.length())};
}

std::string FromUtf16(std::u16string_view text) {
    return ToUtf8(icu::UnicodeString(text.data(), int(text.size())));
}

size_t Utf16Length(std::string_view text) {
    return ToUtf16(text).size();
}

std::string Utf16Prefix(std::string_view text, size_t length) {
    std::u16string prefix = ToUtf16(text).substr(0, length);
    if (!prefix.empty() && U16_IS_LEAD(prefix.back()))
        prefix.pop_back();
    return FromUtf16(prefix);
}

std::string RepairUtf8(std::string_view text) {
    return ToUtf8(icu::UnicodeString::fromUTF8(text));
}

bool IsUtf8(std::string_view text) {
    return RepairUtf8(text) == text;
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
