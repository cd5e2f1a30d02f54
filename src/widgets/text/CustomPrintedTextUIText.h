#pragma once

#include "widgets/drawing/Geometry.h"
#include "widgets/text/BitmapFont.h"
#include "widgets/text/DynamicFont.h"

namespace widgets {

enum class Alignment { Automatic, Left, Center, Right, Justified };
BOOST_DESCRIBE_ENUM(Alignment, Automatic, Left, Center, Right, Justified)

/// Determines whether and how symbols (inline images) are drawn.
enum class SymbolStyle { None, Normal, Colored, NoOutline };
BOOST_DESCRIBE_ENUM(SymbolStyle, None, Normal, Colored, NoOutline)

struct GlyphInfo {
    glm::vec2 v0{0}, v1{0}; ///< opposite corners of the glyph's quad, relative to the pen position
    /// Texture coordinates of the corners (v0.x, v0.y), (v0.x, v1.y), (v1.x, v1.y) and (v1.x, v0.y).
    glm::vec2 u0{0}, u1{0}, u2{0}, u3{0};
    float advance = 0;
    int channel = 0;
};

/// The style at one position in a text, as set by the tags before it.
struct TextStyle {
    int subscriptMode = 0; ///< 1: subscript, 2: superscript
    bool bold = false, semiBold = false, italic = false, underline = false, strike = false, ignoreColor = false;
};

/// Measures, wraps and draws text with the current settings.
///
/// Text can contain these tags: [b] bold, [sb] semi-bold, [i] italic, [u] underline, [s] strikethrough, [sub] subscript
/// and [sup] superscript, each until its closing tag, such as [/b]. [RRGGBB] and [RRGGBBAA] set the colour until [-],
/// and [AA] sets the alpha. [url=URL]words[/url] is a link. All colours are multiplied by `tint`. Between [c] and [/c],
/// only the alpha is multiplied.
///
/// Indices count UTF-16 code units. The first line begins at y = 0, and the next ones are below it.
class CustomPrintedTextUIText {
public:
    static constexpr float sizeShrinkage = 0.75f; ///< size factor of subscript and superscript

    const BitmapFont* bitmapFont = nullptr; ///< if not null, used instead of `dynamicFont`
    DynamicFont* dynamicFont = nullptr;
    GlyphInfo glyph; ///< result of the last GetGlyph()
    int fontSize = 16;
    float fontScale = 1;
    float pixelDensity = 1; ///< layout units per display pixel; `fontSize` is divided by it to get pixels
    FontStyle fontStyle = FontStyle::Normal;
    Alignment alignment = Alignment::Left;
    engine::Color tint{1};
    int rectWidth = 1000000, rectHeight = 1000000; ///< size of the whole box, in layout units
    int regionWidth = 1000000, regionHeight = 1000000; ///< size of the part of the box that the text may use
    int maxLines = 0;
    bool gradient = false;
    engine::Color gradientBottom{1}, gradientTop{1};
    bool encoding = false; ///< if true, tags in the text are interpreted
    float spacingX = 0, spacingY = 0;
    /// If true and `customSpacingY` is positive, each `customSpacingKey` in the text starts a new line. The distance to
    /// the previous line is `customSpacingY`.
    bool useCustomSpacing = false;
    float customSpacingY = 0;
    std::u16string customSpacingKey;
    bool useCustomUnderLineHeight = false;
    float customUnderLineHeightRatio = 1;
    bool premultiply = false;
    SymbolStyle symbolStyle = SymbolStyle::None;

    // Update() computes these fields from the settings above.

    int finalSize = 0;
    float finalSpacingX = 0;
    float finalLineHeight = 0;
    float baseline = 0;
    bool useSymbols = false;

    bool isDynamic() const { return !bitmapFont; }
    /// Computes the fields above. If `request` is false, skips `baseline`, which takes longer to compute, because the
    /// font has to draw a character.
    void Update(bool request = true);
    void Prepare(); ///< resets the colour and alpha; call before processing a text

    const BitmapFont::Symbol* GetSymbol(std::u16string_view text, size_t index) const;
    float GetGlyphWidth(char32_t character, char32_t previous, float scale) const;
    const GlyphInfo* GetGlyph(char32_t character, char32_t previous, float scale);

    /// Parses the tag at `index`, and moves `index` to the character after it. Returns false if there is no tag.
    bool ParseSymbol(std::u16string_view text, size_t& index, std::vector<engine::Color>* colorStack,
                     bool premultiplied, TextStyle& style);
    bool ParseSymbol(std::u16string_view text, size_t& index);
    static std::u16string StripSymbols(std::u16string_view text);

    glm::vec2 CalculatePrintedSize(std::u16string_view text);
    int CalculateOffsetToFit(std::u16string_view text);
    std::u16string_view GetEndOfLineThatFits(std::u16string_view text) {
        return text.substr(size_t(CalculateOffsetToFit(text)));
    }
    /// Breaks the text into lines. Returns false if the text was truncated or a word was broken.
    bool WrapText(std::u16string_view text, std::u16string& finalText, bool keepCharCount = false,
                  bool wrapLineColors = false, bool useEllipsis = false);

    // The Print functions append their results to their output parameters.

    void Print(std::u16string_view text, Geometry& geometry);
    void PrintApproximateCharacterPositions(std::u16string_view text, std::vector<glm::vec2>& vertices,
                                            std::vector<int>& indices);
    void PrintExactCharacterPositions(std::u16string_view text, std::vector<glm::vec2>& vertices,
                                      std::vector<int>& indices);
    static int GetApproximateCharacterIndex(const std::vector<glm::vec2>& vertices, const std::vector<int>& indices,
                                            glm::vec2 point);
    /// Returns the index of the character whose box contains the point, or `missed` if there is none.
    static int GetExactCharacterIndex(const std::vector<glm::vec2>& vertices, const std::vector<int>& indices,
                                      glm::vec2 point, int missed = 0);
    void PrintCaretAndSelection(std::u16string_view text, int start, int end, std::vector<glm::vec2>* caret,
                                std::vector<glm::vec2>* highlight);

    /// An element of a text, such as a character or a tag.
    struct Item {
        enum Kind { Paragraph, LineBreak, Skipped, Tag, Symbol, Character, End } kind;
        size_t length = 1;
        char32_t character = 0;
        const BitmapFont::Symbol* symbol = nullptr;
    };

private:
    friend class TextLayout;
    friend class TextGeometryBuilder;
    friend class TextWrapper;

    /// Finds the letters whose shape depends on their neighbours, as in Arabic. Call this before ItemAt(), with the
    /// same text.
    void ShapeLetters(std::u16string_view text);
    Item ItemAt(std::u16string_view text, size_t index, TextStyle& style);
    bool IsParagraphBreak(std::u16string_view text, size_t index) const;
    float ScaleFor(const TextStyle& style) const { return style.subscriptMode ? fontScale * sizeShrinkage : fontScale; }
    /// Returns the width of a character or inline image, without the spacing after it. `previous` is the preceding
    /// character, which is needed for kerning.
    float WidthOf(const Item& item, char32_t previous, const TextStyle& style) const;

    std::vector<engine::Color> colors; ///< the start colour, then the colours of the open tags, innermost last
    float alpha = 1; ///< value of the last alpha tag
    std::map<size_t, ShapedLetter> shapedLetters; ///< by index in the text
};

using TextPrinter = CustomPrintedTextUIText;

} // namespace widgets
