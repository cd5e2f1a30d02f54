#pragma once

#include "widgets/Keys.h"
#include "widgets/text/LabelSettings.h"
#include "widgets/text/LocalizedText.h"
#include "widgets/Widget.h"

namespace widgets {

/// Shows a text. Its fields can be changed at any time, and its functions always use the current values.
///
///     <Label text="Hello, [b]world[/b]" fontSize="32" alignment="Left" overflowMethod="ResizeHeight"/>
///     <Label textKey="btn_ok"/>
class Label : public Widget, public LabelSettings {
public:
    std::function<std::string(const std::string&)> customModifier;

    /// Shows a text and translates it again when the language changes, until `text` is set.
    void SetText(LocalizedText shown);
    void SetTextKey(const std::string& key); ///< shows the text of a key, and follows the language
    const std::string& TextKey() const { return textKey; }

    std::string ProcessedText(); ///< the text as drawn, with line breaks
    glm::vec2 PrintedSize(); ///< of the drawn text
    std::string PrintedText(); ///< the text after `modifier`
    bool IsValid() const { return font || bitmapFont; }
    /// Also replaces a bitmap font.
    void SetTrueTypeFont(FontRef shown) {
        font = std::move(shown);
        bitmapFont = nullptr;
    }
    int DefaultFontSize() const;
    int FinalFontSize(); ///< after shrinking
    int QuadsPerCharacter() const;
    bool KeepCrisp() const { return !bitmapFont && font && keepCrispWhenShrunk == Crispness::Always; }

    float EffectiveSpacingX() const { return useFloatSpacing ? floatSpacingX : float(spacingX); }
    float EffectiveSpacingY() const { return useFloatSpacing ? floatSpacingY : float(spacingY); }
    float CustomEffectiveSpacingY() const { return useFloatSpacing ? customFloatSpacingY : float(customSpacingY); }
    void SetMultiLine(bool on);
    bool IsMultiLine() const { return maxLineCount != 1; }
    void SetShrinkToFit(bool on); ///< false does nothing, because it doesn't say which overflow method to use instead
    bool ShrinkToFit() const { return overflowMethod == Overflow::ShrinkContent; }

    /// Breaks a text into lines as this label would, for a box of its width. Returns false if it doesn't fit.
    bool Wrap(const std::string& longText, std::string& wrapped, int height = 1000000);
    /// Returns the index of the first character from which the rest of the text fits into the width.
    int CalculateOffsetToFit(const std::string& longText);

    // Text at a position or index. Indices count UTF-16 units of the processed text.

    int GetCharacterIndexAtPosition(glm::vec3 worldPoint, bool precise);
    int GetCharacterIndexAtPosition(glm::vec2 localPoint, bool precise);
    int GetCharacterIndex(glm::vec3 worldPoint) { return GetCharacterIndexAtPosition(worldPoint, false); }
    int GetCharacterIndex(glm::vec2 localPoint) { return GetCharacterIndexAtPosition(localPoint, false); }
    int GetCharacterIndex(int currentIndex, Key key); ///< the index after pressing Up, Down, Home or End

    // Word or URL at a position or index, or empty. They are read from PrintedText(), because a line break can divide a
    // word of the processed text. Indices are the same in both texts while lines break only at spaces. After a word
    // that is wider than the label, they are one too high for each break within it.

    std::string GetWordAtPosition(glm::vec3 worldPoint);
    std::string GetWordAtPosition(glm::vec2 localPoint);
    std::string GetWordAtCharacterIndex(int index);
    std::string GetUrlAtPosition(glm::vec3 worldPoint);
    std::string GetUrlAtPosition(glm::vec2 localPoint);
    std::string GetUrlAtCharacterIndex(int index);

    /// Outputs the caret at `end` and the selection as quads.
    void PrintOverlay(int start, int end, Geometry& caret, Geometry* highlight, engine::Color caretColor,
                      engine::Color highlightColor);

    // Handlers for the change event of a progress bar or popup list. They show its new value.

    void SetCurrentProgress();
    void SetCurrentPercent();
    void SetCurrentSelection();

    // Overrides of Widget.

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
    void BeforeFill() override { Process(); }
    bool LooksChanged() override;
    void BeforeAnchoring() override;

private:
    /// Positions and indices of the characters, as TextPrinter outputs them.
    struct CharacterPlaces {
        std::vector<glm::vec2> vertices;
        std::vector<int> indices;
    };
    CharacterPlaces PlacesOfCharacters(bool precise); ///< empty without a text
    int CharacterAt(glm::vec2 localPoint); ///< returns -1 if there is none

    /// What the processed text depends on, to detect changes.
    struct Basis {
        LabelSettings settings;
        glm::vec2 size{0};
        glm::vec4 drawRegion{0};
        float density = 0; ///< 0 before the first Process()
        std::string printedText;
    };

    void FollowLanguage();
    void Process(); ///< updates the processed text if anything changed
    void MeasureForNewLineCount();
    bool Fit(TextPrinter& printer);
    glm::ivec2 BoxFor(glm::vec2 printed) const;
    void TakeSize(glm::ivec2 size);
    void UpdateCustomUIText(TextPrinter& printer) const; ///< copies all settings to the printer
    float Density() const;
    Alignment FinalAlignment() const;
    void ApplyShadow(Geometry& geometry, size_t start, size_t end, float x, float y) const;
    glm::vec2 ApplyOffset(std::vector<glm::vec2>& vertices, size_t start) const;

    std::string textKey;
    LocalizedText live; ///< the last text from SetText()
    Basis processed;
    std::u16string processedText;
    glm::vec2 calculatedSize{0};
    float scale = 1; ///< of the letters, after shrinking
    int finalFontSize = 0; ///< size that is requested from the font
    int measuredLineCount = 0; ///< `maxLineCount` when the size was last measured
    unsigned processCount = 0, filledCount = 0, filledGeneration = 0;

    BOOST_DESCRIBE_CLASS(Label, (Widget, LabelSettings),
                         (SetCurrentProgress, SetCurrentPercent, SetCurrentSelection, SetShrinkToFit), (), (textKey))
};

/// Name that the screens use for this class.
using CustomPrintedTextUILabel = Label;

} // namespace widgets
