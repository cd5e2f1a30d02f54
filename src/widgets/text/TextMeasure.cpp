#include "widgets/text/CustomPrintedTextUIText.h"

namespace widgets {

/// Widths are sums of rounded steps, so a line that just fits may seem a trace too long.
constexpr float tolerance = 0.01f;

glm::vec2 CustomPrintedTextUIText::CalculatePrintedSize(std::u16string_view text) {
    if (text.empty())
        return glm::vec2(0);
    Prepare();
    TextStyle style;
    float x = 0, y = 0, widest = 0;
    const float limit = float(regionWidth) + tolerance;
    char32_t previous = 0;
    auto endLine = [&](float advance) {
        widest = std::max(widest, x);
        x = 0;
        y += advance;
        previous = 0;
    };
    for (size_t i = 0; i < text.size();) {
        Item item = ItemAt(text, i, style);
        i += item.length;
        if (item.kind == Item::Paragraph)
            endLine(customSpacingY);
        if (item.kind == Item::LineBreak)
            endLine(finalLineHeight);
        if (item.kind == Item::Symbol) {
            float width = ScaleFor(style) * float(item.symbol->advance);
            if (x + width > limit) {
                if (x == 0)
                    break;
                endLine(finalLineHeight);
            } else {
                widest = std::max(widest, x + width);
            }
            x += width + finalSpacingX;
            previous = 0;
        }
        if (item.kind == Item::Character) {
            if (!GetGlyph(item.character, previous, ScaleFor(style)))
                continue;
            previous = item.character;
            float next = x + glyph.advance + finalSpacingX;
            if (next > limit) {
                if (x == 0)
                    continue;
                widest = std::max(widest, x);
                y += finalLineHeight;
                next = glyph.advance + finalSpacingX;
            } else {
                widest = std::max(widest, next);
            }
            x = style.subscriptMode ? std::nearbyint(next) : next;
        }
    }
    if (x > widest)
        widest = x - finalSpacingX;
    return glm::ceil(glm::vec2(widest, y + finalLineHeight));
}

int CustomPrintedTextUIText::CalculateOffsetToFit(std::u16string_view text) {
    if (text.empty() || regionWidth < 1)
        return 0;
    Prepare();
    TextStyle style;
    std::vector<float> sizes;
    char32_t previous = 0;
    for (size_t i = 0; i < text.size();) {
        Item item = ItemAt(text, i, style);
        i += item.length;
        if (item.kind == Item::Symbol) {
            sizes.push_back(finalSpacingX + WidthOf(item, 0, style));
            sizes.resize(sizes.size() + item.length - 1, 0);
            previous = 0;
        }
        if (item.kind == Item::Character) {
            float width = GetGlyphWidth(item.character, previous, ScaleFor(style));
            if (width != 0) {
                sizes.push_back(width + finalSpacingX);
                sizes.resize(sizes.size() + item.length - 1, 0);
            }
            previous = item.character;
        }
    }
    float remaining = float(regionWidth);
    size_t offset = sizes.size();
    while (offset > 0 && remaining > 0)
        remaining -= sizes[--offset];
    return int(offset) + (remaining < 0 ? 1 : 0);
}

} // namespace widgets
