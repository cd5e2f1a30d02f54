#pragma once

#include "widgets/drawing/Within.h"
#include "widgets/text/CustomPrintedTextUIText.h"

namespace widgets {

enum class Effect { None, Shadow, Outline, Outline8 };
BOOST_DESCRIBE_ENUM(Effect, None, Shadow, Outline, Outline8)

/// Determines what happens if text doesn't fit its rectangle.
enum class Overflow {
    ShrinkContent, ///< reduces the font size
    ClampContent, ///< truncates the text
    ResizeFreely, ///< resizes the rectangle to fit the text
    ResizeHeight ///< fits the rectangle's height to the wrapped text
};
BOOST_DESCRIBE_ENUM(Overflow, ShrinkContent, ClampContent, ResizeFreely, ResizeHeight)

enum class Crispness { Never, OnDesktop, Always };
BOOST_DESCRIBE_ENUM(Crispness, Never, OnDesktop, Always)

enum class Modifier { None = 0, ToUppercase = 1, ToLowercase = 2, Custom = 255 };
BOOST_DESCRIBE_ENUM(Modifier, None, ToUppercase, ToLowercase, Custom)

/// Scene files can set these fields, and code can change them at any time.
struct LabelSettings {
    std::string text;
    Within<int, 0, 256> fontSize = 16;
    FontRef font; ///< "regular" by default
    BitmapFontRef bitmapFont; ///< used instead of `font` if it is set
    FontStyle fontStyle = FontStyle::Normal;
    Alignment alignment = Alignment::Automatic; ///< Automatic follows the label's pivot: left, centred or right
    Overflow overflowMethod = Overflow::ShrinkContent;
    int maxLineCount = 0; ///< 0 for as many lines as fit
    bool supportEncoding = true; ///< if true, interprets tags in the text
    SymbolStyle symbolStyle = SymbolStyle::Normal;
    Modifier modifier = Modifier::None;
    bool overflowEllipsis = false; ///< if true and `overflowMethod` is ClampContent, adds "..." to truncated texts
    int overflowWidth = 0; ///< maximum width in layout units if `overflowMethod` is ResizeFreely; 0 for no limit
    int overflowHeight = 0; ///< maximum height in layout units if `overflowMethod` is ResizeFreely; 0 for no limit

    Effect effectStyle = Effect::None;
    engine::Color effectColor{0, 0, 0, 1};
    glm::vec2 effectDistance{1, 1};
    bool applyGradient = false;
    engine::Color gradientTop{1, 1, 1, 1};
    engine::Color gradientBottom{0.7f, 0.7f, 0.7f, 1};

    int spacingX = 0, spacingY = 0; ///< extra space between characters and between lines, in layout units
    /// If true and `customSpacingY` is positive, each `customSpacingKey` in the text starts a new line. The distance to
    /// the previous line is `customSpacingY`, in layout units.
    bool useCustomSpacing = false;
    int customSpacingY = 0;
    std::string customSpacingKey = "[p]";
    /// If true, the next three fields are used instead of `spacingX`, `spacingY` and `customSpacingY`.
    bool useFloatSpacing = false;
    float floatSpacingX = 0, floatSpacingY = 0, customFloatSpacingY = 0;
    bool useCustomUnderLineHeight = false;
    float customUnderLineHeightRatio = 1;
    Crispness keepCrispWhenShrunk = Crispness::OnDesktop; ///< only Always has an effect

    bool operator==(const LabelSettings&) const = default;

    BOOST_DESCRIBE_CLASS(LabelSettings, (),
                         (text, fontSize, font, bitmapFont, fontStyle, alignment, overflowMethod, maxLineCount,
                          supportEncoding, symbolStyle, modifier, overflowEllipsis, overflowWidth, overflowHeight,
                          effectStyle, effectColor, effectDistance, applyGradient, gradientTop, gradientBottom,
                          spacingX, spacingY, useCustomSpacing, customSpacingY, customSpacingKey, useFloatSpacing,
                          floatSpacingX, floatSpacingY, customFloatSpacingY, useCustomUnderLineHeight,
                          customUnderLineHeightRatio, keepCrispWhenShrunk),
                         (), ())
};

} // namespace widgets
