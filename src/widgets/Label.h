#pragma once

#include "widgets/Keys.h"
#include "widgets/text/LabelSettings.h"
#include "widgets/text/LiveText.h"
#include "widgets/Widget.h"

namespace widgets {

/// A text. Write its fields at any time; whatever is asked of it answers for the text as it is now.
///
///     <Label text="Hello, [b]world[/b]" fontSize="32" alignment="Left" overflowMethod="ResizeHeight"/>
///     <Label textKey="btn_ok"/>
class Label : public Widget, public LabelSettings {
public:
    std::function<std::string(const std::string&)> customModifier;

    /// Shows a text and follows the language, until another one is written.
    void SetText(LiveText shown);
    void SetTextKey(const std::string& key); ///< the same for the text of a key
    const std::string& TextKey() const { return textKey; }

    std::string ProcessedText(); ///< as it is drawn: with line breaks
    glm::vec2 PrintedSize(); ///< of the drawn text
    std::string PrintedText(); ///< the text after its modifier
    bool IsValid() const { return font || bitmapFont; }
    /// In place of whichever it has, a font of pictures too.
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
    void SetShrinkToFit(bool on); ///< off says nothing of what should happen instead, so it stays as it is
    bool ShrinkToFit() const { return overflowMethod == Overflow::ShrinkContent; }

    /// Breaks a text into lines as this label would, for a box of its width. False when it doesn't fit.
    bool Wrap(const std::string& longText, std::string& wrapped, int height = 1000000);
    /// The first character from which on the end of the text fits into the width.
    int CalculateOffsetToFit(const std::string& longText);

    // What lies at a place or index. Indices count UTF-16 units of the processed text.

    int GetCharacterIndexAtPosition(glm::vec3 worldPoint, bool precise);
    int GetCharacterIndexAtPosition(glm::vec2 localPoint, bool precise);
    int GetCharacterIndex(glm::vec3 worldPoint) { return GetCharacterIndexAtPosition(worldPoint, false); }
    int GetCharacterIndex(glm::vec2 localPoint) { return GetCharacterIndexAtPosition(localPoint, false); }
    int GetCharacterIndex(int currentIndex, Key key); ///< where Up, Down, Home or End lead to
    std::string GetWordAtPosition(glm::vec3 worldPoint);
    std::string GetWordAtPosition(glm::vec2 localPoint);
    std::string GetWordAtCharacterIndex(int index);
    std::string GetUrlAtPosition(glm::vec3 worldPoint); ///< the target of the link there, else empty
    std::string GetUrlAtPosition(glm::vec2 localPoint);
    std::string GetUrlAtCharacterIndex(int index);

    /// The caret at `end` and the marked part as quads.
    void PrintOverlay(int start, int end, Geometry& caret, Geometry* highlight, engine::Color caretColor,
                      engine::Color highlightColor);

    // Show what a control reports at the moment, as handlers of its change event.

    void SetCurrentProgress();
    void SetCurrentPercent();
    void SetCurrentSelection();

    // As a widget.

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
    /// Where the characters lie, as the text printer tells it.
    struct CharacterPlaces {
        std::vector<glm::vec2> vertices;
        std::vector<int> indices;
    };
    CharacterPlaces PlacesOfCharacters(bool precise); ///< none without a text
    int CharacterAt(glm::vec2 localPoint); ///< -1 when none is there

    /// What the processed text was made from.
    struct Basis {
        LabelSettings settings;
        glm::vec2 size{0};
        glm::vec4 drawRegion{0};
        float density = 0; ///< 0 before the first time
        std::string printedText;
    };

    void FollowLanguage();
    void Process(); ///< when something changed since the last time
    void MeasureForNewLineCount();
    bool Fit(TextPrinter& printer);
    glm::ivec2 BoxFor(glm::vec2 printed) const;
    void TakeSize(glm::ivec2 size);
    void UpdateCustomUIText(TextPrinter& printer) const; ///< transfers all settings
    float Density() const;
    Alignment FinalAlignment() const;
    void ApplyShadow(Geometry& geometry, size_t start, size_t end, float x, float y) const;
    glm::vec2 ApplyOffset(std::vector<glm::vec2>& vertices, size_t start) const;

    std::string textKey;
    LiveText live; ///< what was shown last by one of these
    Basis processed;
    std::u16string processedText;
    glm::vec2 calculatedSize{0};
    float scale = 1; ///< of the letters, after shrinking
    int finalFontSize = 0; ///< asked of the font
    int measuredLineCount = 0; ///< the `maxLineCount` that its size was made for
    unsigned processCount = 0, filledCount = 0, filledGeneration = 0;

    BOOST_DESCRIBE_CLASS(Label, (Widget, LabelSettings),
                         (SetCurrentProgress, SetCurrentPercent, SetCurrentSelection, SetShrinkToFit), (), (textKey))
};

/// The label's name among the screens.
using CustomPrintedTextUILabel = Label;

} // namespace widgets
