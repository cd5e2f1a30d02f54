#pragma once

#include "widgets/Keys.h"
#include "widgets/text/LabelSettings.h"
#include "widgets/text/LocalizedText.h"
#include "widgets/Widget.h"

namespace widgets {

/// Shows text. Fields can be changed at any time. Functions such as PrintedSize() reflect changes immediately.
///
///     <Label text="Hello, [b]world[/b]" fontSize="32" alignment="Left" overflowMethod="ResizeHeight"/>
///     <Label textKey="btn_ok"/>
class Label : public Widget, public LabelSettings {
public:
    std::function<std::string(const std::string&)> customModifier;

    /// Shows a localised text. Setting `text` replaces it.
    void SetText(LocalizedText shown);
    void SetTextKey(const std::string& key); ///< shows the text with this key, in the current language
    const std::string& TextKey() const { return textKey; }

    std::string ProcessedText(); ///< the text as it is drawn, broken into lines that fit the label
    glm::vec2 PrintedSize(); ///< size of the drawn text, in layout units
    std::string PrintedText(); ///< the text with `modifier` applied, before it is broken into lines
    bool IsValid() const { return font || bitmapFont; }
    /// Sets the font, and removes the bitmap font if there is one.
    void SetTrueTypeFont(FontRef shown) {
        font = std::move(shown);
        bitmapFont = nullptr;
    }
    int DefaultFontSize() const;
    /// Returns the font size at which the text is drawn. This is less than `fontSize` if the text was shrunk to fit
    /// into the label.
    int FinalFontSize();
    int QuadsPerCharacter() const;
    bool KeepsCrisp() const { return !bitmapFont && font && keepCrispWhenShrunk == Crispness::Always; }

    float EffectiveSpacingX() const { return useFloatSpacing ? floatSpacingX : float(spacingX); }
    float EffectiveSpacingY() const { return useFloatSpacing ? floatSpacingY : float(spacingY); }
    float EffectiveParagraphSpacingY() const { return useFloatSpacing ? customFloatSpacingY : float(customSpacingY); }
    void SetMultiLine(bool on);
    bool IsMultiLine() const { return maxLineCount != 1; }
    void SetShrinkToFit(bool on); ///< true sets Overflow::ShrinkContent; false has no effect
    bool ShrinkToFit() const { return overflowMethod == Overflow::ShrinkContent; }

    /// Breaks a text into lines as this label would. Returns false if the text doesn't fit into the label's width and
    /// `height`, which is in layout units.
    bool Wrap(const std::string& longText, std::string& wrapped, int height = 1000000);
    /// Returns how many characters to remove from the start of the text so that the rest fits into the label's width.
    int CalculateOffsetToFit(const std::string& longText);

    // These functions return the index of the character at a position. Indices count the UTF-16 code units of
    // ProcessedText().

    int GetCharacterIndexAtPosition(glm::vec3 worldPoint, bool precise);
    int GetCharacterIndexAtPosition(glm::vec2 localPoint, bool precise);
    int GetCharacterIndex(glm::vec3 worldPoint) { return GetCharacterIndexAtPosition(worldPoint, false); }
    int GetCharacterIndex(glm::vec2 localPoint) { return GetCharacterIndexAtPosition(localPoint, false); }
    int GetCharacterIndex(int currentIndex, Key key); ///< index of the caret after pressing Up, Down, Home or End

    // These functions return the word or URL at a position or character index, or an empty string if there is none.
    //
    // Known limitation: if a word is wider than the label, these functions can return the wrong word or URL for
    // positions after it.

    std::string GetWordAtPosition(glm::vec3 worldPoint);
    std::string GetWordAtPosition(glm::vec2 localPoint);
    std::string GetWordAtCharacterIndex(int index);
    std::string GetUrlAtPosition(glm::vec3 worldPoint);
    std::string GetUrlAtPosition(glm::vec2 localPoint);
    std::string GetUrlAtCharacterIndex(int index);

    /// Creates quads for the caret at `end`, and for the selection between `start` and `end`.
    void PrintOverlay(int start, int end, Geometry& caret, Geometry* highlight, engine::Color caretColor,
                      engine::Color highlightColor);

    // onChange handlers for a ProgressBar or PopupList. They show its new value in this label.

    void SetCurrentProgress();
    void SetCurrentPercent();
    void SetCurrentSelection();

    engine::Rect LocalRect() override;
    bool IsAnchoredHorizontally() override;
    bool IsAnchoredVertically() override;
    void MakePixelPerfect() override;
    void AssumeNaturalSize();
    void OnCreated() override;
    void OnFill(Geometry& geometry) override;
    std::shared_ptr<engine::Texture> GetTexture() override;
    bool IsPremultiplied() const override;

protected:
    void BeforeRefresh() override { Process(); }
    bool HasAppearanceChanged() override;
    void BeforeAnchoring() override;

private:
    struct CharacterPositions {
        std::vector<glm::vec2> vertices;
        std::vector<int> indices;
    };
    CharacterPositions GetCharacterPositions(bool asBoxes); ///< empty if there is no text
    int CharacterIndexAt(glm::vec2 localPoint); ///< -1 if the point isn't on a character

    /// All values that affect the result of Process(). Used to detect changes.
    struct ProcessedState {
        LabelSettings settings;
        glm::vec2 size{0};
        glm::vec4 drawRegion{0};
        float unitsPerPixel = 0; ///< 0 before the first Process()
        std::string printedText;
    };

    void UpdateLanguage();
    /// Breaks the text into lines. Depending on `overflowMethod`, shrinks or truncates text that doesn't fit, or
    /// resizes the label to the size of the text. Does nothing if nothing has changed since the last call.
    void Process();
    void EnlargeForNewLineLimit();
    bool Fit(TextPrinter& printer);
    glm::ivec2 LabelSizeFor(glm::vec2 printed) const;
    void ApplySize(glm::ivec2 size);
    void UpdateCustomUIText(TextPrinter& printer) const; ///< copies all settings to the printer
    float UnitsPerPixel() const;
    Alignment FinalAlignment() const;
    void ApplyShadow(Geometry& geometry, size_t start, size_t end, float x, float y) const;
    glm::vec2 ApplyOffset(std::vector<glm::vec2>& vertices, size_t start) const;

    std::string textKey;
    LocalizedText localizedText; ///< the last text that was passed to SetText()
    ProcessedState processedState;
    std::u16string processedText;
    glm::vec2 calculatedSize{0};
    float scale = 1; ///< scale at which the rendered characters are drawn, at most 1; always 1 if KeepsCrisp() is true
    int finalFontSize = 0; ///< font size at which characters are rendered, before `scale` is applied
    int lastMaxLineCount = 0; ///< for detecting changes to `maxLineCount`
    unsigned processedVersion = 0, processedVersionAtFill = 0, textureVersionAtFill = 0;

    BOOST_DESCRIBE_CLASS(Label, (Widget, LabelSettings),
                         (SetCurrentProgress, SetCurrentPercent, SetCurrentSelection, SetShrinkToFit), (), (textKey))
};

using CustomPrintedTextUILabel = Label;

} // namespace widgets
