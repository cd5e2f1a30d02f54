#pragma once

#include "engine/core/Maths.h"

#include <string>
#include <string_view>

/// Colours and links as tags in a text.
namespace widgets {

bool IsHex(char32_t character);
bool IsSpace(char32_t character); ///< the blanks between words, thin ones too
int HexDigit(char32_t character); ///< 15 for anything else

// From the hexadecimal digits at the index.

float ParseAlpha(std::u16string_view text, size_t index); ///< the two after the bracket at the index
engine::Color ParseColor24(std::u16string_view text, size_t index);
engine::Color ParseColor32(std::u16string_view text, size_t index);
inline engine::Color ParseColor(std::u16string_view text, size_t index) {
    return ParseColor24(text, index);
}

std::string EncodeAlpha(float alpha);
std::string EncodeColor24(engine::Color color);
std::string EncodeColor32(engine::Color color);
inline std::string EncodeColor(engine::Color color) {
    return EncodeColor24(color);
}
std::string EncodeColor(const std::string& text, engine::Color color); ///< the text in that colour

/// Makes links of all web addresses that aren't yet; only their host shows.
void ReplaceLinks(std::string& text, std::string_view prefix = "", std::string_view suffix = "");
/// The next address of one scheme at or after the index, which moves behind it. False when there is none.
bool ReplaceLink(std::string& text, size_t& index, std::string_view scheme, std::string_view prefix,
                 std::string_view suffix);
/// Makes a link of the next occurrence of a word, whatever its case.
bool InsertHyperlink(std::string& text, size_t& index, std::string_view keyword, std::string_view link,
                     std::string_view prefix = "", std::string_view suffix = "");

} // namespace widgets
