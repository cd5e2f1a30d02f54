#include "widgets/text/TextWrapper.h"

#include "engine/core/Text.h"
#include "widgets/text/TextCodes.h"

namespace widgets {

constexpr int unlimitedLines = 1000000;
constexpr char16_t firstEasternCharacter = 0x3000;

/// Returns true if a line may not start with this character.
static bool IsEasternDelimiter(char32_t character) {
    return std::u32string_view(U";\u2026\u3001\u3002\u4E00\uFF01\uFF0C\uFF1A\uFF1F").find(character) !=
           std::u32string_view::npos;
}

static std::u16string ColorTag(engine::Color color) {
    return engine::ToUtf16("[" + EncodeColor(color) + "]");
}

bool CustomPrintedTextUIText::WrapText(std::u16string_view text, std::u16string& finalText, bool keepCharCount,
                                       bool wrapLineColors, bool useEllipsis) {
    return TextWrapper(*this, text, keepCharCount, wrapLineColors, useEllipsis).Wrap(finalText);
}

TextWrapper::TextWrapper(TextPrinter& printer, std::u16string_view text, bool keepCharCount, bool wrapLineColors,
                         bool useEllipsis)
    : printer(printer), text(text.empty() ? u" " : text), keepCharCount(keepCharCount),
      reopensColorTags(wrapLineColors && printer.useSymbols), useEllipsis(useEllipsis) {}

bool TextWrapper::Wrap(std::u16string& finalText) {
    finalText.clear();
    if (printer.regionWidth < 1 || printer.regionHeight < 1 || printer.finalLineHeight < 1)
        return false;
    float height = float(printer.regionHeight);
    if (printer.maxLines > 0)
        height = std::min(height, printer.finalLineHeight * float(printer.maxLines));
    float lines =
        std::min(float(printer.maxLines > 0 ? printer.maxLines : unlimitedLines), height / printer.finalLineHeight);
    maxLineCount = int(std::floor(lines + 0.01f));
    if (maxLineCount == 0)
        return false;

    printer.Prepare();
    printer.ShapeLetters(text);
    printer.colors.front() = printer.tint;
    ellipsisWidth = printer.finalSpacingX;
    if (useEllipsis)
        ellipsisWidth = (ellipsisWidth + printer.GetGlyphWidth('.', '.', printer.fontScale)) * 3;
    if (reopensColorTags)
        output += ColorTag(printer.tint);
    output.reserve(text.size() + 16);
    BeginWord(0);

    while (offset < text.size())
        if (Process(printer.ItemAt(text, offset, style)) == Step::Done)
            break;
    if (!finished)
        CopyTo(offset);
    if (reopensColorTags && !printer.colors.empty())
        output += u"[-]";
    printer.colors.clear();
    finalText = std::move(output);
    return fits && (offset >= text.size() || (printer.maxLines != 0 && lineCount == printer.maxLines));
}

TextWrapper::Step TextWrapper::Process(const Item& item) {
    if (item.kind == Item::Paragraph || item.kind == Item::LineBreak)
        return ProcessBreak(item);
    if (item.kind == Item::Tag) {
        SkipTag(item.length);
        return Step::Next;
    }
    if (item.kind == Item::Skipped) {
        ++offset;
        return Step::Next;
    }
    return ProcessGlyph(item);
}

TextWrapper::Step TextWrapper::ProcessBreak(const Item& item) {
    if (IsOnLastLine())
        return Step::Done;
    CopyTo(offset);
    output.append(text, offset, item.length);
    ReopenColorTags(item.length);
    offset += item.length;
    BeginWord(offset);
    ++lineCount;
    x = 0;
    BeginLine(offset);
    return Step::Next;
}

/// Skips the tag without ending the word, so that a line break moves the tag and the word to the next line together.
void TextWrapper::SkipTag(size_t length) {
    if (lineBegin == offset)
        lineBegin += length;
    tagEnd = offset += length;
}

TextWrapper::Step TextWrapper::ProcessGlyph(const Item& item) {
    const bool space = item.character && IsSpace(item.character);
    if (!space && text[offset] >= firstEasternCharacter)
        eastern = true;
    float width = printer.WidthOf(item, previous, style);
    if (width == 0 && !space && !item.symbol) {
        offset += item.length;
        return Step::Next;
    }
    width += printer.finalSpacingX;
    if (style.subscriptMode)
        width = std::nearbyint(width);
    x += width;

    const float regionWidth = float(printer.regionWidth);
    const bool mayCut = useEllipsis && (lineIsEmpty || IsOnLastLine());
    const float maxWidth = mayCut ? regionWidth - ellipsisWidth : regionWidth;
    if (space && !eastern && wordBegun) {
        if (mayCut && x > maxWidth && lastValidChar > start && x < regionWidth)
            return FinishWithEllipsis();
        CopyTo(IsOnLastLine() && x >= maxWidth ? offset : offset + 1);
        lineIsEmpty = false;
        wordBegun = false;
        BeginWord(offset + 1);
    }
    if (useEllipsis && !space && x < maxWidth) {
        lastValidChar = offset + item.length - 1;
        lastValidSubscript = style.subscriptMode;
    }

    if (x <= maxWidth) {
        wordBegun |= !space;
        offset += item.length;
        previous = item.character;
        return Step::Next;
    }
    if (eastern && TryWrapDelimiter(item.character))
        return Step::Next;
    if (lineIsEmpty || IsOnLastLine())
        return BreakWithinWord(item, space, width);
    BreakBeforeWord();
    return Step::Next;
}

/// If the character may not start a line, moves it to the next line together with the character before it. Returns
/// false if nothing was moved, for example because the character before it is the first on its line.
bool TextWrapper::TryWrapDelimiter(char32_t character) {
    if (!IsEasternDelimiter(character) || offset == 0)
        return false;
    size_t before = offset - 1;
    if (before > 0 && text[before] >= 0xDC00 && text[before] < 0xE000)
        --before;
    if (before < std::max(start, tagEnd) || before <= lineBegin)
        return false;
    text.insert(before, 1, u'\n');
    printer.ShapeLetters(text);
    offset = before;
    return true;
}

TextWrapper::Step TextWrapper::BreakWithinWord(const Item& item, bool space, float width) {
    if (useEllipsis && offset > 0)
        return FinishWithEllipsis();
    CopyTo(offset);
    if (!space && !eastern)
        fits = false;
    if (reopensColorTags && !printer.colors.empty())
        output += u"[-]";
    if (lineCount++ == maxLineCount) {
        finished = true;
        return Step::Done;
    }
    EndLine();
    BeginLine(offset);
    lastValidChar = offset;
    BeginWord(space ? offset + 1 : offset);
    x = space ? 0 : width;
    wordBegun = !space;
    offset += item.length;
    if (space)
        lineBegin = offset;
    return Step::Next;
}

void TextWrapper::BreakBeforeWord() {
    style = startStyle;
    printer.colors = startColors;
    while (start < text.size() && IsSpace(text[start]))
        ++start;
    offset = start;
    EndLine();
    ++lineCount;
    x = 0;
    BeginLine(start);
}

TextWrapper::Step TextWrapper::FinishWithEllipsis() {
    if (lastValidChar > start)
        CopyTo(lastValidChar + 1);
    if (lastValidSubscript)
        output += u"[/sub]";
    output += u"...";
    finished = true;
    return Step::Done;
}

void TextWrapper::CopyTo(size_t end) {
    if (start < end)
        output.append(text, start, end - start);
}

void TextWrapper::EndLine() {
    bool spaceBefore = output.size() >= 2 && IsSpace(output.back());
    if (spaceBefore)
        output.back() = u'\n';
    else if (!keepCharCount)
        output += u'\n';
    ReopenColorTags(spaceBefore || !keepCharCount ? 1 : 0);
}

void TextWrapper::BeginLine(size_t at) {
    lineBegin = at;
    lineIsEmpty = true;
    wordBegun = false;
    previous = 0;
}

void TextWrapper::BeginWord(size_t at) {
    start = at;
    startStyle = style;
    startColors = printer.colors;
    lastValidSubscript = style.subscriptMode;
}

/// Closes the open colour tags before the line break and opens them again after it.
void TextWrapper::ReopenColorTags(size_t breakLength) {
    if (!reopensColorTags)
        return;
    std::u16string closing;
    for (size_t i = 0; i < printer.colors.size(); ++i)
        closing += u"[-]";
    output.insert(output.size() - breakLength, closing);
    for (auto& color : printer.colors)
        output += ColorTag(color);
}

} // namespace widgets
