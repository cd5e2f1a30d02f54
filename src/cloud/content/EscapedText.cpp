#include "cloud/content/EscapedText.h"

#include "engine/core/Text.h"

#include <charconv>
#include <stdexcept>

namespace cloud {

namespace {

constexpr std::string_view escapeLetters = "abfnrtve";
constexpr std::string_view escapedCharacters = "\a\b\f\n\r\t\v\x1b";

/// Removes a hexadecimal number with `digits` digits from the start of `text`, and returns it.
char16_t TakeHexNumber(std::string_view& text, size_t digits) {
    uint16_t code = 0;
    const char* end = text.data() + digits;
    if (text.size() < digits || std::from_chars(text.data(), end, code, 16).ptr != end)
        throw std::invalid_argument("expected " + std::to_string(digits) + " hexadecimal digits at \"" +
                                    std::string(text) + '"');
    text.remove_prefix(digits);
    return code;
}

} // namespace

std::string Unescape(std::string_view text) {
    std::u16string result;
    while (!text.empty()) {
        const size_t backslash = text.find('\\');
        result += engine::ToUtf16(text.substr(0, backslash));
        if (backslash == text.npos)
            break;
        text.remove_prefix(backslash + 1);
        if (text.empty())
            throw std::invalid_argument("backslash at the end of \"" + engine::FromUtf16(result) + "\\\"");
        const char sign = text.front();
        if (const size_t letter = escapeLetters.find(sign); letter != escapeLetters.npos) {
            result += char16_t(escapedCharacters[letter]);
            text.remove_prefix(1);
        } else if (sign == 'u' || sign == 'x') {
            text.remove_prefix(1);
            result += TakeHexNumber(text, sign == 'u' ? 4 : 2);
        } else if (uint8_t(sign) < 128) {
            result += char16_t(sign);
            text.remove_prefix(1);
        }
    }
    return engine::FromUtf16(result);
}

} // namespace cloud
