#pragma once

#include "widgets/text/CustomPrintedTextUIText.h"

namespace widgets {

/// What stands at one place of a text, and where it came to lie. Lines go down from y = 0; x is what alignment made it.
struct PlacedItem : TextPrinter::Item {
    size_t index = 0; ///< in the text
    float left = 0, right = 0; ///< what it takes of its line
    float next = 0; ///< where the item to its right begins, spacing included
    bool isFromRight = false; ///< the reader comes from there
    float top = 0; ///< of its line
    GlyphInfo glyph{}; ///< of a character
    TextStyle style{};
    engine::Color color{1}; ///< as its tags say

    bool IsPrinted() const { return kind == Character || kind == Symbol; }
    float Begin() const { return isFromRight ? next : left; } ///< where a caret before it stands
    float Behind() const { return isFromRight ? left : next; }
};

/// One pass over a text that gives each item its place. Printing, measuring, caret and touches all read it, so that
/// they agree. A text ends early at what is too wide for any line.
class TextLayout {
public:
    /// An empty text is laid out as a blank.
    TextLayout(TextPrinter& printer, std::u16string_view text)
        : TextLayout(printer, text, float(printer.regionWidth)) {}
    TextLayout(TextPrinter& printer, std::u16string_view text, float width);

    std::vector<PlacedItem> items; ///< the last one is the text's end, unless it ended early
    glm::vec2 size{0};

private:
    bool Place(PlacedItem& item);
    bool PlacePrinted(PlacedItem& item);
    void BreakLine(float advance);
    std::u16string LettersOfLine() const;
    void OrderLine();
    void AlignLine();
    void Justify(float printedWidth);
    void UpdateColor();

    TextPrinter& printer;
    std::u16string_view text; ///< while it is laid out
    const bool hasFromRight; ///< some of it is read from there
    const float limit;
    TextStyle style;
    engine::Color color;
    float x = 0, y = 0;
    char32_t previous = 0;
    size_t lineBegin = 0; ///< the line's first item
};

} // namespace widgets
