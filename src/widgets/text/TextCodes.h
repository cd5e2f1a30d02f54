#pragma once

#include "engine/core/Maths.h"

#include <string>
#include <string_view>

/// Functions for the colour and link tags in texts.
namespace widgets {

bool IsHex(char32_t character);
bool IsSpace(char32_t character); ///< true for spaces between words, including thin ones
int HexDigit(char32_t character); ///< value of a hexadecimal digit; 15 for any other character

// These functions parse hexadecimal digits at the index.

float ParseAlpha(std::u16string_view text, size_t index); ///< parses the two digits after the bracket at the index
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
/// Returns the text, enclosed in tags for this colour.
std::string EncodeColor(const std::string& text, engine::Color color);

/// Turns URLs in the text into links that show only the host. Skips existing links. Also skips a URL at the end of the
/// text if it has no path.
void ReplaceLinks(std::string& text, std::string_view prefix = "", std::string_view suffix = "");
/// Turns the next URL with this scheme, at or after the index, into a link. Moves the index after the link. Returns
/// false if there is no such URL.
bool ReplaceLink(std::string& text, size_t& index, std::string_view scheme, std::string_view prefix,
                 std::string_view suffix);
/// Turns the next occurrence of `keyword` into a link, ignoring case. Returns false if there is none.
bool InsertHyperlink(std::string& text, size_t& index, std::string_view keyword, std::string_view link,
                     std::string_view prefix = "", std::string_view suffix = "");

} // namespace widgets
