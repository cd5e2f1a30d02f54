#pragma once

#include "widgets/text/CustomPrintedTextUIText.h"

namespace widgets {

/// Breaks text into lines that fit into the printer's region. Use each instance once.
class TextWrapper {
public:
    TextWrapper(TextPrinter& printer, std::u16string_view text, bool keepCharCount, bool wrapLineColors,
                bool useEllipsis);
    bool Wrap(std::u16string& finalText);

private:
    using Item = TextPrinter::Item;
    enum class Step { Next, Done };

    Step Process(const Item& item);
    Step ProcessBreak(const Item& item);
    void SkipTag(size_t length);
    Step ProcessGlyph(const Item& item);
    Step BreakWithinWord(const Item& item, bool space, float width);
    void BreakBeforeWord();
    bool TryWrapDelimiter(char32_t character);
    Step FinishWithEllipsis();
    void EndLine();
    void BeginLine(size_t at);
    void BeginWord(size_t at);
    void ReopenColorTags(size_t breakLength);
    void CopyTo(size_t end);
    bool IsOnLastLine() const { return lineCount == maxLineCount; }

    TextPrinter& printer;
    std::u16string text;
    std::u16string output;
    const bool keepCharCount, reopensColorTags, useEllipsis;
    float ellipsisWidth = 0;

    TextStyle style;
    size_t offset = 0; ///< index of the next character or tag to process
    size_t start = 0; ///< index of the first character that isn't in the output yet
    TextStyle startStyle; ///< the style at `start`
    std::vector<engine::Color> startColors;
    size_t lineBegin = 0; ///< index of the first character in the current line
    size_t tagEnd = 0; ///< index after the tag that was processed last
    size_t lastValidChar = 0; ///< index of the last character after which an ellipsis still fits
    int lastValidSubscript = 0; ///< TextStyle::subscriptMode of the character at `lastValidChar`
    float x = 0;
    char32_t previous = 0;
    int lineCount = 1, maxLineCount = 0;
    bool lineIsEmpty = true; ///< true until the current line contains a complete word
    bool wordBegun = false; ///< true if a word has begun since the last space
    bool eastern = false; ///< true for East Asian text, which may break between any two characters
    bool fits = true;
    bool finished = false; ///< true if the output is complete
};

} // namespace widgets
