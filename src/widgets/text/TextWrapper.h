#pragma once

#include "widgets/text/CustomPrintedTextUIText.h"

namespace widgets {

/// One pass over a text that breaks it into lines for the printer's region.
class TextWrapper {
public:
    TextWrapper(TextPrinter& printer, std::u16string_view text, bool keepCharCount, bool wrapLineColors,
                bool useEllipsis);
    bool Wrap(std::u16string& finalText);

private:
    using Item = TextPrinter::Item;
    enum class Step { Next, Done };

    Step Take(const Item& item);
    Step TakeBreak(const Item& item);
    void TakeTag(size_t length);
    Step TakeGlyph(const Item& item);
    Step BreakWithinWord(const Item& item, bool space, float width);
    void BreakBeforeWord();
    bool MoveDelimiterDown(char32_t character);
    Step FinishWithEllipsis();
    void EndLine();
    void BeginLine(size_t at);
    void BeginWord(size_t at);
    void CarryColors(size_t breakLength);
    void CopyTo(size_t end);
    bool OnLastLine() const { return lineCount == maxLineCount; }

    TextPrinter& printer;
    std::u16string text;
    std::u16string output;
    const bool keepCharCount, carriesColors, useEllipsis;
    float ellipsisWidth = 0;

    TextStyle style;
    size_t offset = 0; ///< the place that is looked at
    size_t start = 0; ///< the first character that isn't in the output yet
    TextStyle startStyle; ///< what the tags before it have switched on
    std::vector<engine::Color> startColors;
    size_t lineBegin = 0; ///< the line's first character
    size_t tagEnd = 0; ///< behind the last tag
    size_t lastValidChar = 0; ///< the last one that leaves room for an ellipsis
    int lastValidSubscript = 0; ///< its mode
    float x = 0;
    char32_t previous = 0;
    int lineCount = 1, maxLineCount = 0;
    bool lineIsEmpty = true; ///< no whole word on this line yet
    bool wordBegun = false; ///< since the last blank, tags aside
    bool eastern = false; ///< such text may break between any two characters
    bool fits = true;
    bool finished = false; ///< nothing more is to be copied
};

} // namespace widgets
