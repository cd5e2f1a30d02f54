#include "widgets/text/TextLayout.h"

#include <unicode/ubidi.h>

namespace widgets {

using engine::Color;
using engine::Lerp;

/// Tolerance for rounding errors, in layout units. Without it, a line that just fits could be treated as too long.
constexpr float widthTolerance = 0.01f;

static bool IsRightToLeft(char16_t letter) {
    const auto way = u_charDirection(letter);
    return way == U_RIGHT_TO_LEFT || way == U_RIGHT_TO_LEFT_ARABIC;
}

TextLayout::TextLayout(TextPrinter& printer, std::u16string_view shown, float width)
    : printer(printer), text(shown.empty() ? u" " : shown),
      hasRightToLeftText(std::ranges::any_of(text, IsRightToLeft)), maxWidth(width + widthTolerance),
      color(printer.tint) {
    items.reserve(text.size() + 1);
    printer.Prepare();
    printer.ShapeLetters(text);
    for (size_t i = 0; i <= text.size();) {
        PlacedItem item{printer.ItemAt(text, i, style)};
        item.index = i;
        if (!PlaceOrWrap(item))
            break;
        items.push_back(item);
        if (item.kind == PlacedItem::Paragraph)
            BreakLine(printer.customSpacingY);
        if (item.kind == PlacedItem::LineBreak)
            BreakLine(printer.finalLineHeight);
        i += std::max<size_t>(item.length, 1);
    }
    AlignLine();
    if (x > size.x)
        size.x = x - printer.finalSpacingX;
    size = glm::ceil(glm::vec2(size.x, y + printer.finalLineHeight));
}

/// Sets the item's position and style. Returns false if the item is wider than a whole line.
bool TextLayout::PlaceOrWrap(PlacedItem& item) {
    if (item.kind == PlacedItem::Tag)
        UpdateColor();
    item.style = style;
    item.color = color;
    if (item.IsPrinted())
        return PlaceOrWrapPrinted(item);
    item.left = item.right = item.next = x;
    item.top = -y;
    return true;
}

bool TextLayout::PlaceOrWrapPrinted(PlacedItem& item) {
    const float scale = printer.ScaleFor(style);
    float width = 0, taken = 0;
    if (item.kind == PlacedItem::Symbol) {
        width = taken = scale * float(item.symbol->advance);
    } else if (const GlyphInfo* glyph = printer.GetGlyph(item.character, previous, scale)) {
        item.glyph = *glyph;
        width = glyph->advance;
        taken = width + printer.finalSpacingX;
    } else {
        item.kind = PlacedItem::Skipped;
        return PlaceOrWrap(item);
    }
    if (x + taken > maxWidth) {
        if (x == 0)
            return false;
        BreakLine(printer.finalLineHeight);
        return PlaceOrWrapPrinted(item);
    }
    size.x = std::max(size.x, x + taken);
    item.left = x;
    item.right = x + width;
    item.top = -y;
    x = item.right + printer.finalSpacingX;
    if (style.subscriptMode && item.kind == PlacedItem::Character)
        x = std::nearbyint(x);
    item.next = x;
    previous = item.character;
    return true;
}

void TextLayout::BreakLine(float advance) {
    AlignLine();
    size.x = std::max(size.x, x);
    x = 0;
    y += advance;
    previous = 0;
}

/// Returns a string with one character for each item of the line. ICU uses it to determine the reading direction.
std::u16string TextLayout::LettersOfLine() const {
    constexpr char16_t nothing = 0x200B, picture = 0xFFFC;
    std::u16string letters;
    for (const PlacedItem& item : std::span(items).subspan(lineBegin)) {
        const char16_t own = item.IsPrinted() ? text[item.index] : nothing;
        letters += item.kind == PlacedItem::Symbol || U16_IS_SURROGATE(own) ? picture : own;
    }
    return letters;
}

/// Call this at the end of a line. Until then, all items are placed from left to right.
void TextLayout::ReorderRightToLeft() {
    if (!hasRightToLeftText)
        return;
    const std::u16string letters = LettersOfLine();
    UErrorCode error = U_ZERO_ERROR;
    const icu::LocalUBiDiPointer order(ubidi_open());
    ubidi_setPara(order.getAlias(), letters.data(), int32_t(letters.size()), UBIDI_DEFAULT_LTR, nullptr, &error);
    float reached = 0;
    for (int32_t run = 0, runs = ubidi_countRuns(order.getAlias(), &error); run < runs; ++run) {
        int32_t begin = 0, length = 0;
        const bool isRightToLeft = ubidi_getVisualRun(order.getAlias(), run, &begin, &length) == UBIDI_RTL;
        for (int32_t i = 0; i < length; ++i) {
            const size_t place = size_t(isRightToLeft ? begin + length - 1 - i : begin + i);
            PlacedItem& item = items[lineBegin + place];
            const float own = item.right - item.left, step = item.next - item.left;
            item.left = reached;
            item.right = reached + own;
            item.next = reached += step;
            item.isRightToLeft = isRightToLeft;
            if (const auto mirrored = u_charMirror(letters[place]); isRightToLeft && mirrored != letters[place])
                if (auto* bracket = printer.GetGlyph(char32_t(mirrored), 0, printer.ScaleFor(item.style)))
                    item.glyph = *bracket;
        }
    }
}

void TextLayout::AlignLine() {
    ReorderRightToLeft();
    const float printedWidth = x - printer.finalSpacingX, room = float(printer.rectWidth) - printedWidth;
    float pad = 0;
    if (printer.alignment == Alignment::Right)
        pad = room;
    if (printer.alignment == Alignment::Center) {
        pad = room * 0.5f;
        auto isOdd = [](float value) { return std::fmod(std::nearbyint(value), 2.f) != 0; };
        if (isOdd(room) != isOdd(float(printer.rectWidth)))
            pad += 0.5f * printer.fontScale;
    }
    if (room >= 0 && pad > 0)
        for (size_t i = lineBegin; i < items.size(); ++i)
            for (float* edge : {&items[i].left, &items[i].right, &items[i].next})
                *edge += pad;
    if (printer.alignment == Alignment::Justified)
        JustifyLine(printedWidth);
    lineBegin = items.size();
}

/// Spreads the characters of the line over the label's whole width, unless they fill less than 65% of it.
void TextLayout::JustifyLine(float printedWidth) {
    constexpr float minFraction = 0.65f;
    const float width = float(printer.rectWidth);
    const auto line = std::span(items).subspan(lineBegin);
    const auto count = std::ranges::count_if(line, &PlacedItem::IsPrinted);
    if (printedWidth < width * minFraction || (width - printedWidth) * 0.5f < 1 || count < 2)
        return;
    const float scale = width / printedWidth, step = 1 / float(count - 1);
    float first = 0;
    float* reached = &first; // position after the previous character
    int passed = 0;
    for (PlacedItem& item : line) {
        if (!item.IsPrinted()) {
            item.left = item.right = item.next = *reached;
            continue;
        }
        const float own = item.right - item.left, spacing = item.next - item.right;
        item.left = std::nearbyint(Lerp(item.left * scale, item.right * scale - own, float(passed++) * step));
        item.right = item.left + own;
        item.next = item.right + spacing;
        *reached = item.left;
        reached = &item.next;
    }
}

void TextLayout::UpdateColor() {
    const auto& colors = printer.colors;
    const Color last = colors.back();
    color = style.ignoreColor ? Color(glm::vec3(last), last.a * printer.tint.a) : printer.tint * last;
    color.a *= printer.alpha;
    for (size_t i = 0; i + 2 < colors.size(); ++i)
        color.a *= colors[i].a;
}

} // namespace widgets
