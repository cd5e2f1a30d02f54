#include "widgets/text/TextCodes.h"

#include "engine/core/Rounding.h"
#include "engine/core/Text.h"

#include <array>

namespace widgets {

using engine::Color;

bool IsHex(char32_t character) {
    return (character >= '0' && character <= '9') || (character >= 'a' && character <= 'f') ||
           (character >= 'A' && character <= 'F');
}

bool IsSpace(char32_t character) {
    return character == ' ' || character == 0x2009 || character == 0x200A || character == 0x200B;
}

int HexDigitValue(char32_t character) {
    if (character >= '0' && character <= '9')
        return int(character - '0');
    if (character >= 'a' && character <= 'f')
        return int(character - 'a') + 10;
    if (character >= 'A' && character <= 'F')
        return int(character - 'A') + 10;
    return 15;
}

static int HexPairValue(std::u16string_view text, size_t index) {
    return HexDigitValue(text[index]) * 16 + HexDigitValue(text[index + 1]);
}

constexpr float channelStep = 0.003921569f;

float ParseAlpha(std::u16string_view text, size_t index) {
    return engine::Clamp01(float(HexPairValue(text, index + 1)) / 255);
}

Color ParseColor24(std::u16string_view text, size_t index) {
    return {float(HexPairValue(text, index)) * channelStep, float(HexPairValue(text, index + 2)) * channelStep,
            float(HexPairValue(text, index + 4)) * channelStep, 1};
}

Color ParseColor32(std::u16string_view text, size_t index) {
    Color color = ParseColor24(text, index);
    color.a = float(HexPairValue(text, index + 6)) * channelStep;
    return color;
}

static std::string EncodeChannel(float channel) {
    constexpr char digits[] = "0123456789ABCDEF";
    int value = std::clamp(engine::RoundHalfEven(channel * 255), 0, 255);
    return {digits[value / 16], digits[value % 16]};
}

std::string EncodeAlpha(float alpha) {
    return EncodeChannel(alpha);
}

std::string EncodeColor24(Color color) {
    return EncodeChannel(color.r) + EncodeChannel(color.g) + EncodeChannel(color.b);
}

std::string EncodeColor32(Color color) {
    return EncodeColor24(color) + EncodeChannel(color.a);
}

std::string EncodeColor(const std::string& text, Color color) {
    return "[c][" + EncodeColor24(color) + "]" + text + "[-][/c]";
}

/// Returns true if `place` is inside a link, that is, if the last link tag before it is an opening tag.
static bool IsInLink(std::string_view text, size_t place) {
    constexpr size_t openingLength = 5;
    if (place < openingLength)
        return false;
    for (size_t i = place - openingLength + 1; i-- > 0;) {
        if (text.substr(i, 5) == "[url=")
            return true;
        if (text.substr(i, 5) == "[/url")
            return false;
    }
    return false;
}

static size_t FindFirstOf(std::string_view text, size_t from, std::initializer_list<std::string_view> ends) {
    size_t first = text.size();
    for (auto end : ends)
        first = std::min(first, text.find(end, from));
    return first;
}

void ReplaceLinks(std::string& text, std::string_view prefix, std::string_view suffix) {
    for (std::string_view scheme : {"http://", "https://"}) {
        size_t index = 0;
        while (index < text.size() && ReplaceLink(text, index, scheme, prefix, suffix)) {
        }
    }
}

bool ReplaceLink(std::string& text, size_t& index, std::string_view scheme, std::string_view prefix,
                 std::string_view suffix) {
    while (true) {
        size_t found = text.find(scheme, index);
        if (found == text.npos)
            return false;
        index = found;
        if (!IsInLink(text, found))
            break;
        index += scheme.size();
    }
    size_t hostStart = index + scheme.size();
    size_t end = FindFirstOf(text, hostStart, {" ", "\n", "\u2009", "\u200A", "\u200B"});
    size_t hostEnd = text.find_first_of("/ ", hostStart);
    if (hostEnd == text.npos || hostEnd == hostStart) {
        index = hostStart;
        return true;
    }
    hostEnd = std::min(hostEnd, end);
    std::string linked = text.substr(0, index);
    linked += prefix;
    linked += "[url=" + text.substr(index, end - index) + "][u]";
    linked += text.substr(hostStart, hostEnd - hostStart) + "[/u][/url]";
    index = linked.size();
    linked += suffix;
    text = linked + text.substr(end);
    return true;
}

static size_t FindNoCase(std::string_view text, std::string_view word, size_t from) {
    for (size_t i = from; i + word.size() <= text.size(); ++i)
        if (engine::EqualsNoCase(text.substr(i, word.size()), word))
            return i;
    return text.npos;
}

bool InsertHyperlink(std::string& text, size_t& index, std::string_view keyword, std::string_view link,
                     std::string_view prefix, std::string_view suffix) {
    if (keyword.empty())
        return false;
    size_t found = FindNoCase(text, keyword, index);
    while (found != text.npos && IsInLink(text, found))
        found = FindNoCase(text, keyword, found + keyword.size());
    if (found == text.npos)
        return false;
    std::string linked = text.substr(0, found) + "[url=";
    linked.append(link).append("][u]").append(prefix);
    linked.append(text, found, keyword.size()).append(suffix).append("[/u][/url]");
    index = linked.size();
    text = linked + text.substr(found + keyword.size());
    return true;
}

} // namespace widgets
