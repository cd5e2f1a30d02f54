#include "widgets/Label.h"

#include "engine/core/Rounding.h"
#include "engine/core/Text.h"
#include "widgets/UiRoot.h"

namespace widgets {

using engine::RoundHalfEven;

constexpr int unlimited = 1000000;

void Label::OnCreated() {
    Widget::OnCreated();
    if (!font && !bitmapFont)
        font = DynamicFont::Load("regular");
    lastMaxLineCount = maxLineCount;
    if (!textKey.empty() && (text.empty() || text == TextLookup::TextOf(textKey)))
        SetTextKey(textKey);
}

void Label::SetText(LocalizedText shown) {
    textKey.clear();
    localizedText = std::move(shown);
    text = localizedText.InCurrentLanguage();
}

void Label::SetTextKey(const std::string& key) {
    const std::string named = key; // copied, because `key` may refer to `textKey`, which SetText() clears
    SetText([named] { return named.empty() ? "" : TextLookup::TextOf(named); });
    textKey = named;
}

void Label::UpdateLanguage() {
    if (localizedText.IsOutdated() && text == localizedText)
        text = localizedText.InCurrentLanguage();
}

std::string Label::ProcessedText() {
    Process();
    return engine::FromUtf16(processedText);
}

glm::vec2 Label::PrintedSize() {
    Process();
    return calculatedSize;
}

std::string Label::PrintedText() {
    UpdateLanguage();
    if (modifier == Modifier::ToUppercase)
        return engine::ToUpper(text);
    if (modifier == Modifier::ToLowercase)
        return engine::ToLower(text);
    if (modifier == Modifier::Custom && customModifier)
        return customModifier(text);
    return text;
}

int Label::DefaultFontSize() const {
    return bitmapFont ? bitmapFont->defaultSize : int(fontSize);
}

int Label::FinalFontSize() {
    Process();
    return RoundHalfEven(scale * float(bitmapFont ? int(fontSize) : finalFontSize));
}

int Label::QuadsPerCharacter() const {
    constexpr int quads[] = {1, 2, 5, 9};
    return quads[int(effectStyle)];
}

engine::Rect Label::LocalRect() {
    Process();
    return Widget::LocalRect();
}

bool Label::IsAnchoredHorizontally() {
    return Widget::IsAnchoredHorizontally() || overflowMethod == Overflow::ResizeFreely;
}

bool Label::IsAnchoredVertically() {
    return Widget::IsAnchoredVertically() || overflowMethod == Overflow::ResizeFreely ||
           overflowMethod == Overflow::ResizeHeight;
}

/// Shrinks the text instead of resizing the label if anchors already determine the label's size.
void Label::BeforeAnchoring() {
    bool upright = top.target && bottom.target, across = left.target && right.target;
    if ((overflowMethod == Overflow::ResizeHeight && upright) ||
        (overflowMethod == Overflow::ResizeFreely && upright && across))
        overflowMethod = Overflow::ShrinkContent;
}

void Label::MakePixelPerfect() {
    Widget::MakePixelPerfect();
    if (!IsValid())
        return;
    if (overflowMethod == Overflow::ResizeFreely)
        return AssumeNaturalSize();
    constexpr int ample = 100000;
    Overflow before = overflowMethod;
    int width = Width(), height = Height();
    SetSize(before == Overflow::ResizeHeight ? width : ample, ample);
    overflowMethod = Overflow::ShrinkContent;
    glm::vec2 printed = PrintedSize();
    overflowMethod = before;
    SetSize(RoundUpToEven(std::max(width, RoundHalfEven(printed.x))),
            RoundUpToEven(std::max(height, RoundHalfEven(printed.y))));
}

void Label::AssumeNaturalSize() {
    if (!IsValid())
        return;
    constexpr int ample = 100000;
    SetSize(ample, ample);
    glm::vec2 printed = PrintedSize();
    SetSize(RoundUpToEven(RoundHalfEven(printed.x)), RoundUpToEven(RoundHalfEven(printed.y)));
}

float Label::UnitsPerPixel() const {
    return KeepsCrisp() ? UiRoot::UnitsPerPixel() : 1;
}

void Label::SetMultiLine(bool on) {
    if (on != IsMultiLine())
        lastMaxLineCount = maxLineCount = on ? 0 : 1;
}

void Label::SetShrinkToFit(bool on) {
    if (on)
        overflowMethod = Overflow::ShrinkContent;
}

void Label::EnlargeForNewLineLimit() {
    maxLineCount = std::max(maxLineCount, 0);
    if (std::exchange(lastMaxLineCount, maxLineCount) != maxLineCount && ShrinkToFit())
        MakePixelPerfect();
}

void Label::Process() {
    if (!IsValid())
        return;
    UpdateLanguage();
    EnlargeForNewLineLimit();
    const LabelSettings& settings = *this;
    const glm::vec2 size = GetObject().size;
    const float unitsPerPixel = UnitsPerPixel();
    if (processedState.size == size && processedState.unitsPerPixel == unitsPerPixel &&
        processedState.drawRegion == drawRegion && processedState.settings == settings &&
        (modifier != Modifier::Custom || processedState.printedText == PrintedText()))
        return;
    processedState = {settings, size, drawRegion, unitsPerPixel, PrintedText()};
    ++processedVersion;
    TextPrinter printer;
    finalFontSize = std::abs(DefaultFontSize());
    scale = 1;
    UpdateCustomUIText(printer);
    if (Fit(printer) && (overflowMethod == Overflow::ResizeFreely || overflowMethod == Overflow::ResizeHeight))
        ApplySize(LabelSizeFor(calculatedSize));
}

/// Wraps the text. If it is allowed to shrink, reduces the font size until it fits. Returns false if it doesn't fit at
/// the smallest size.
bool Label::Fit(TextPrinter& printer) {
    processedText.clear();
    if (printer.regionWidth < 1 && overflowMethod != Overflow::ResizeFreely)
        return false;
    if (overflowMethod == Overflow::ResizeFreely) {
        printer.rectWidth = printer.regionWidth = overflowWidth >= 1 ? overflowWidth : unlimited;
        printer.rectHeight = printer.regionHeight = overflowHeight >= 1 ? overflowHeight : unlimited;
    }
    if (overflowMethod == Overflow::ResizeHeight)
        printer.rectHeight = printer.regionHeight = unlimited;
    if (finalFontSize < 1)
        return false;

    const std::u16string printedText = engine::ToUtf16(PrintedText());
    const bool ellipsis = overflowMethod == Overflow::ClampContent && overflowEllipsis;
    const bool mayShrink =
        overflowMethod == Overflow::ShrinkContent || (overflowMethod == Overflow::ResizeFreely && overflowWidth > 0);
    const int fullSize = finalFontSize;
    for (int size = fullSize;; size -= 2) {
        if (KeepsCrisp()) {
            finalFontSize = printer.fontSize = size;
        } else {
            scale = float(size) / float(fullSize);
            printer.fontScale = bitmapFont ? scale * float(fontSize) / float(DefaultFontSize()) : scale;
        }
        printer.Update(false);
        bool fits = printer.WrapText(printedText, processedText, false, false, ellipsis);
        if (fits || !mayShrink)
            break;
        if (size < 3)
            return false;
    }
    calculatedSize = printer.CalculatePrintedSize(processedText);
    return true;
}

glm::ivec2 Label::LabelSizeFor(glm::vec2 printed) const {
    glm::ivec2 size(Width(), Height());
    glm::vec2 part(drawRegion.z - drawRegion.x, drawRegion.w - drawRegion.y);
    auto along = [&](float length, int minLength, float fraction) {
        int box = std::max(RoundHalfEven(length), minLength);
        return RoundUpToEven(fraction == 1 || fraction <= 0 ? box : RoundHalfEven(float(box) / fraction));
    };
    if (overflowMethod == Overflow::ResizeFreely)
        size.x = along(printed.x, MinWidth(), part.x);
    size.y = along(printed.y, MinHeight(), part.y);
    return size;
}

void Label::ApplySize(glm::ivec2 size) {
    // Set `processedState.size` before SetSize(). Otherwise, Process() would run again if a handler of onSizeChanged
    // calls PrintedSize().
    processedState.size = size;
    SetSize(size.x, size.y);
    processedState.size = GetObject().size;
}

Alignment Label::FinalAlignment() const {
    if (alignment != Alignment::Automatic)
        return alignment;
    float across = PivotOffset().x;
    return across == 0 ? Alignment::Left : across == 1 ? Alignment::Right : Alignment::Center;
}

void Label::UpdateCustomUIText(TextPrinter& printer) const {
    auto partOf = [](float from, float to, int whole) {
        return to - from == 1 ? whole : RoundHalfEven((to - from) * float(whole));
    };
    printer.fontSize = finalFontSize;
    printer.fontStyle = fontStyle;
    printer.rectWidth = Width();
    printer.rectHeight = Height();
    printer.regionWidth = partOf(drawRegion.x, drawRegion.z, Width());
    printer.regionHeight = partOf(drawRegion.y, drawRegion.w, Height());
    printer.gradient = applyGradient && !(bitmapFont && bitmapFont->packed);
    printer.gradientTop = gradientTop;
    printer.gradientBottom = gradientBottom;
    printer.encoding = supportEncoding;
    printer.premultiply = IsPremultiplied();
    printer.symbolStyle = symbolStyle;
    printer.maxLines = maxLineCount;
    printer.spacingX = EffectiveSpacingX();
    printer.spacingY = EffectiveSpacingY();
    printer.useCustomSpacing = useCustomSpacing;
    printer.customSpacingY = EffectiveParagraphSpacingY();
    printer.customSpacingKey = engine::ToUtf16(customSpacingKey);
    printer.useCustomUnderLineHeight = useCustomUnderLineHeight;
    printer.customUnderLineHeightRatio = customUnderLineHeightRatio;
    printer.bitmapFont = bitmapFont.get();
    printer.dynamicFont = bitmapFont ? nullptr : font.get();
    printer.fontScale = bitmapFont ? scale * float(fontSize) / float(DefaultFontSize()) : scale;
    printer.pixelDensity = UnitsPerPixel();
    printer.alignment = FinalAlignment();
    printer.Update();
}

bool Label::Wrap(const std::string& longText, std::string& wrapped, int height) {
    Process();
    TextPrinter printer;
    UpdateCustomUIText(printer);
    printer.rectHeight = printer.regionHeight = height;
    std::u16string result;
    bool fits = printer.WrapText(engine::ToUtf16(longText), result);
    wrapped = engine::FromUtf16(result);
    return fits;
}

int Label::CalculateOffsetToFit(const std::string& longText) {
    Process();
    TextPrinter printer;
    UpdateCustomUIText(printer);
    printer.encoding = printer.useCustomSpacing = false;
    printer.symbolStyle = SymbolStyle::None;
    printer.Update(false);
    return printer.CalculateOffsetToFit(engine::ToUtf16(longText));
}

} // namespace widgets
