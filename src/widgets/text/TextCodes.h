#pragma once

#include "engine/core/Maths.h"

#include <string>
#include <string_view>

/// Functions for the colour and link tags in texts.
namespace widgets {

bool IsHex(char32_t character);
bool IsSpace(char32_t character); ///< true for normal, thin, hair and zero-width spaces
int HexDigitValue(char32_t character); ///< 15 if the character isn't a hexadecimal digit

/// Returns the opacity, 0..1, from a tag such as "[80]", which contains two hexadecimal digits. `index` is the position
/// of the opening bracket.
float ParseAlpha(std::u16string_view text, size_t index);

// These functions parse a colour of 6 or 8 hexadecimal digits. `index` is the position of the first digit.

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

/// Turns URLs in the text into links that show only the host. Skips existing links. Inserts `prefix` before each new
/// link, and `suffix` after it. Limitation: doesn't recognise a URL without a path at the end of the text.
void ReplaceLinks(std::string& text, std::string_view prefix = "", std::string_view suffix = "");
/// Finds the next URL at or after `index` that starts with `scheme`, and turns it into a link, as ReplaceLinks() does.
/// Sets `index` to the position from which to continue the search. Returns false if there is no such URL.
bool ReplaceLink(std::string& text, size_t& index, std::string_view scheme, std::string_view prefix,
                 std::string_view suffix);
/// Finds the next `keyword` at or after `index`, ignoring case, and turns it into a link to the URL `link`. `prefix`
/// and `suffix` become part of the link's text. Sets `index` to the end of the link. Returns false if not found.
bool InsertHyperlink(std::string& text, size_t& index, std::string_view keyword, std::string_view link,
                     std::string_view prefix = "", std::string_view suffix = "");

} // namespace widgets
