#pragma once

#include "widgets/text/CustomPrintedTextUIText.h"

namespace widgets {

/// An element of a text, such as a character, and its position after alignment. The first line is at y = 0, and the
/// lines below it have negative y positions.
struct PlacedItem : TextPrinter::Item {
    size_t index = 0; ///< index of the first character in the text
    float left = 0, right = 0; ///< x positions of the left and right edge
    float next = 0; ///< `right` plus the spacing between characters
    bool isRightToLeft = false;
    float top = 0; ///< y position of the top of its line
    GlyphInfo glyph{}; ///< only set if the item is a character
    TextStyle style{};
    engine::Color color{1}; ///< colour that results from the tags and the tint

    bool IsPrinted() const { return kind == Character || kind == Symbol; }
    float CaretBefore() const { return isRightToLeft ? next : left; } ///< x position
    float CaretAfter() const { return isRightToLeft ? left : next; }
};

/// Positions the characters and inline images of a text. Drawing, measuring, caret placement and hit testing all use
/// this layout, so that they agree.
class TextLayout {
public:
    /// Lays out the text within the printer's region. Treats empty text like a space.
    TextLayout(TextPrinter& printer, std::u16string_view text)
        : TextLayout(printer, text, float(printer.regionWidth)) {}
    TextLayout(TextPrinter& printer, std::u16string_view text, float width);

    /// The characters, inline images, tags and line breaks of the text, followed by Item::End. If an item is wider
    /// than a whole line, the list contains only the items before it, and no Item::End.
    std::vector<PlacedItem> items;
    glm::vec2 size{0};

private:
    bool PlaceOrWrap(PlacedItem& item);
    bool PlaceOrWrapPrinted(PlacedItem& item);
    void BreakLine(float advance);
    std::u16string LettersOfLine() const;
    void ReorderRightToLeft();
    void AlignLine();
    void JustifyLine(float printedWidth);
    void UpdateColor();

    TextPrinter& printer;
    std::u16string_view text; ///< only valid in the constructor
    const bool hasRightToLeftText;
    const float maxWidth;
    TextStyle style;
    engine::Color color;
    float x = 0, y = 0;
    char32_t previous = 0;
    size_t lineBegin = 0; ///< index of the first item in the current line
};

} // namespace widgets
