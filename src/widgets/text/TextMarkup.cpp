#include "engine/core/Rounding.h"
#include "widgets/text/CustomPrintedTextUIText.h"
#include "widgets/text/TextCodes.h"

namespace widgets {

using engine::Color;
using engine::RoundHalfEven;

constexpr char32_t thinSpace = 0x2009;

void CustomPrintedTextUIText::Update(bool request) {
    finalSize = RoundHalfEven(float(fontSize) / pixelDensity);
    finalSpacingX = spacingX * fontScale;
    finalLineHeight = fontScale * (spacingY + float(fontSize));
    useSymbols = (dynamicFont || bitmapFont) && encoding && symbolStyle != SymbolStyle::None;
    if (bitmapFont || !dynamicFont || !request)
        return;
    auto* tall = dynamicFont->Find(')', finalSize, fontStyle);
    if (!tall || tall->maxY == 0)
        tall = dynamicFont->Find('A', finalSize, fontStyle);
    baseline = tall ? std::nearbyint(tall->maxY + (float(finalSize) - tall->maxY + tall->minY) * 0.5f) : 0;
}

void CustomPrintedTextUIText::Prepare() {
    colors.assign(1, Color(1));
    alpha = 1;
}

const BitmapFont::Symbol* CustomPrintedTextUIText::GetSymbol(std::u16string_view text, size_t index) const {
    return bitmapFont ? bitmapFont->FindSymbol(text, index) : nullptr;
}

static int KerningOf(const BitmapFont::Glyph& glyph, char32_t previous) {
    auto found = previous ? glyph.kerning.find(previous) : glyph.kerning.end();
    return found == glyph.kerning.end() ? 0 : found->second;
}

float CustomPrintedTextUIText::GetGlyphWidth(char32_t character, char32_t previous, float scale) const {
    if (bitmapFont) {
        bool thin = character == thinSpace;
        auto* found = bitmapFont->Find(thin ? ' ' : character);
        if (!found)
            return 0;
        if (!previous)
            return scale * float(found->advance);
        return scale * float((thin ? found->advance >> 1 : found->advance) + KerningOf(*found, previous));
    }
    auto* found = dynamicFont ? dynamicFont->Find(character, finalSize, fontStyle) : nullptr;
    return found ? found->advance * scale * pixelDensity : 0;
}

static bool TryReadBitmapGlyph(const BitmapFont& font, char32_t character, char32_t previous, GlyphInfo& glyph) {
    bool thin = character == thinSpace;
    auto* found = font.Find(thin ? ' ' : character);
    if (!found)
        return false;
    float kerning = float(KerningOf(*found, previous));
    float x = float(found->x), y = float(found->y), width = float(found->width), height = float(found->height);
    glyph.v0 = {kerning + float(found->offsetX), -float(found->offsetY) - height};
    glyph.v1 = glyph.v0 + glm::vec2(width, height);
    glyph.u0 = {x, y + height};
    glyph.u1 = {x, y};
    glyph.u2 = {x + width, y};
    glyph.u3 = {x + width, y + height};
    glyph.advance = kerning + float(thin ? found->advance >> 1 : found->advance);
    glyph.channel = found->channel;
    return true;
}

const GlyphInfo* CustomPrintedTextUIText::GetGlyph(char32_t character, char32_t previous, float scale) {
    if (bitmapFont) {
        if (!TryReadBitmapGlyph(*bitmapFont, character, previous, glyph))
            return nullptr;
    } else {
        auto* found = dynamicFont ? dynamicFont->Find(character, finalSize, fontStyle) : nullptr;
        if (!found)
            return nullptr;
        glyph.v0 = glm::roundEven(glm::vec2(found->minX, found->maxY - baseline));
        glyph.v1 = glm::roundEven(glm::vec2(found->maxX, found->minY - baseline));
        glyph.u0 = found->uvTopLeft;
        glyph.u1 = found->uvBottomLeft;
        glyph.u2 = found->uvBottomRight;
        glyph.u3 = found->uvTopRight;
        glyph.advance = found->advance;
        glyph.channel = 0;
        scale *= pixelDensity;
    }
    if (scale != 1) {
        glyph.v0 *= scale;
        glyph.v1 *= scale;
        glyph.advance *= scale;
    }
    return &glyph;
}

static char16_t ToLowerLatin(char16_t character) {
    return character >= 'A' && character <= 'Z' ? char16_t(character + 32) : character;
}

/// Returns whether the tag has this name. Tags must be all lower case or all upper case.
static bool IsTag(std::u16string_view inside, std::u16string_view name) {
    auto isSmall = [](char16_t each) { return each >= 'a' && each <= 'z'; };
    if (std::ranges::any_of(inside, isSmall))
        return inside == name;
    return std::ranges::equal(inside, name, [](char16_t a, char16_t b) { return ToLowerLatin(a) == b; });
}

static bool TryApplyStyleTag(std::u16string_view inside, TextStyle& style) {
    bool on = !inside.starts_with('/');
    auto name = on ? inside : inside.substr(1);
    if (name.size() == 2 && ToLowerLatin(name[0]) == 's' && ToLowerLatin(name[1]) == 'b') {
        style.bold = false;
        style.semiBold = on;
    } else if (IsTag(name, u"b")) {
        style.bold = on;
    } else if (IsTag(name, u"i")) {
        style.italic = on;
    } else if (IsTag(name, u"u")) {
        style.underline = on;
    } else if (IsTag(name, u"s")) {
        style.strike = on;
    } else if (IsTag(name, u"c")) {
        style.ignoreColor = on;
    } else if (IsTag(name, u"sub")) {
        style.subscriptMode = on ? 1 : 0;
    } else if (IsTag(name, u"sup")) {
        style.subscriptMode = on ? 2 : 0;
    } else {
        return IsTag(inside, u"/url");
    }
    return true;
}

static Color Premultiplied(Color color) {
    return color * engine::Clamp01(color.a);
}

bool CustomPrintedTextUIText::ParseSymbol(std::u16string_view text, size_t& index, std::vector<Color>* colorStack,
                                          bool premultiplied, TextStyle& style) {
    auto rest = text.substr(index);
    constexpr size_t minTagLength = 3, maxTagLength = 10;
    if (rest.size() < minTagLength || rest[0] != '[')
        return false;
    if (rest.starts_with(u"[url=") && rest.size() > 5) {
        auto close = rest.find(u']', 4);
        index += close == rest.npos ? rest.size() : close + 1;
        return true;
    }
    auto close = rest.substr(0, maxTagLength).find(u']', 2);
    if (close == rest.npos)
        return false;
    auto inside = rest.substr(1, close - 1);
    bool hex = std::ranges::all_of(inside, [](char16_t each) { return IsHex(each); });
    if (inside == u"-") {
        if (colorStack && colorStack->size() > 1)
            colorStack->pop_back();
    } else if (TryApplyStyleTag(inside, style)) {
    } else if (hex && inside.size() == 2) {
        alpha = ParseAlpha(rest, 0);
    } else if (hex && inside.size() == 6) {
        if (colorStack && !colorStack->empty()) {
            Color color = ParseColor24(rest, 1);
            color.a = colorStack->back().a;
            colorStack->push_back(premultiplied ? Premultiplied(color) : color);
        }
    } else if (hex && inside.size() == 8) {
        if (colorStack) {
            Color color = ParseColor32(rest, 1);
            colorStack->push_back(premultiplied ? Premultiplied(color) : color);
        }
    } else {
        return false;
    }
    index += close + 1;
    return true;
}

bool CustomPrintedTextUIText::ParseSymbol(std::u16string_view text, size_t& index) {
    TextStyle style;
    return ParseSymbol(text, index, nullptr, false, style);
}

std::u16string CustomPrintedTextUIText::StripSymbols(std::u16string_view text) {
    std::u16string stripped;
    CustomPrintedTextUIText scratch;
    for (size_t i = 0; i < text.size();)
        if (text[i] != '[' || !scratch.ParseSymbol(text, i))
            stripped += text[i++];
    return stripped;
}

bool CustomPrintedTextUIText::IsParagraphBreak(std::u16string_view text, size_t index) const {
    return useCustomSpacing && customSpacingY > 0 && !customSpacingKey.empty() &&
           index + customSpacingKey.size() < text.size() && text.substr(index).starts_with(customSpacingKey);
}

/// Returns true for scripts whose letters depend on their neighbours or carry marks, such as Arabic, Hebrew and the
/// Indic scripts.
static bool NeedsShaping(char16_t character) {
    constexpr char16_t first = 0x0590, last = 0x1CFF, nonJoiner = 0x200C, joiner = 0x200D;
    return (character >= first && character <= last) || character == nonJoiner || character == joiner;
}

void CustomPrintedTextUIText::ShapeLetters(std::u16string_view text) {
    shapedLetters.clear();
    for (auto word = std::ranges::find_if(text, NeedsShaping); word != text.end();) {
        const auto end = std::find_if_not(word, text.end(), NeedsShaping);
        const size_t begin = size_t(word - text.begin());
        if (dynamicFont && !bitmapFont)
            for (const ShapedLetter& letter : dynamicFont->ShapeWord({word, end}))
                shapedLetters[begin + letter.begin] = letter;
        word = std::find_if(end, text.end(), NeedsShaping);
    }
}

CustomPrintedTextUIText::Item CustomPrintedTextUIText::ItemAt(std::u16string_view text, size_t index,
                                                              TextStyle& style) {
    if (index >= text.size())
        return {Item::End, 0};
    if (IsParagraphBreak(text, index))
        return {Item::Paragraph, customSpacingKey.size()};
    char32_t character = text[index];
    if (character == '\n')
        return {Item::LineBreak};
    if (character < ' ')
        return {Item::Skipped};
    size_t behind = index;
    if (encoding && character == '[' && ParseSymbol(text, behind, &colors, premultiply, style))
        return {Item::Tag, behind - index};
    if (useSymbols)
        if (auto* symbol = GetSymbol(text, index))
            return {Item::Symbol, symbol->sequence.size(), 0, symbol};
    if (auto letter = shapedLetters.find(index); letter != shapedLetters.end())
        return {Item::Character, letter->second.length, letter->second.character};
    bool isPair = character >= 0xD800 && character < 0xDC00 && index + 1 < text.size() && text[index + 1] >= 0xDC00 &&
                  text[index + 1] < 0xE000;
    if (isPair)
        return {Item::Character, 2, 0x10000 + ((character - 0xD800) << 10) + (text[index + 1] - 0xDC00u)};
    return {Item::Character, 1, character};
}

float CustomPrintedTextUIText::WidthOf(const Item& item, char32_t previous, const TextStyle& style) const {
    float scale = ScaleFor(style);
    return item.symbol ? scale * float(item.symbol->advance) : GetGlyphWidth(item.character, previous, scale);
}

} // namespace widgets
