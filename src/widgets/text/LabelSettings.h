#pragma once

#include "widgets/drawing/Within.h"
#include "widgets/text/CustomPrintedTextUIText.h"

namespace widgets {

enum class Effect { None, Shadow, Outline, Outline8 };
BOOST_DESCRIBE_ENUM(Effect, None, Shadow, Outline, Outline8)

/// What happens when the text and the rectangle don't fit each other.
enum class Overflow {
    ShrinkContent, ///< smaller letters
    ClampContent, ///< the rest is cut off
    ResizeFreely, ///< the rectangle takes the text's size
    ResizeHeight ///< the rectangle takes the height of the wrapped text
};
BOOST_DESCRIBE_ENUM(Overflow, ShrinkContent, ClampContent, ResizeFreely, ResizeHeight)

enum class Crispness { Never, OnDesktop, Always };
BOOST_DESCRIBE_ENUM(Crispness, Never, OnDesktop, Always)

enum class Modifier { None = 0, ToUppercase = 1, ToLowercase = 2, Custom = 255 };
BOOST_DESCRIBE_ENUM(Modifier, None, ToUppercase, ToLowercase, Custom)

/// What can be set on a label, in scene files and at any time.
struct LabelSettings {
    std::string text;
    Within<int, 0, 256> fontSize = 16;
    FontRef font; ///< "regular" unless another one is given
    BitmapFontRef bitmapFont; ///< in place of `font`
    FontStyle fontStyle = FontStyle::Normal;
    Alignment alignment = Alignment::Automatic; ///< automatic: to the side where the pivot is
    Overflow overflowMethod = Overflow::ShrinkContent;
    int maxLineCount = 0; ///< 0: as many as fit
    bool supportEncoding = true; ///< tags in the text count
    SymbolStyle symbolStyle = SymbolStyle::Normal;
    Modifier modifier = Modifier::None;
    bool overflowEllipsis = false; ///< "..." where ClampContent cuts
    int overflowWidth = 0; ///< limits for ResizeFreely, 0 for none
    int overflowHeight = 0;

    Effect effectStyle = Effect::None;
    engine::Color effectColor{0, 0, 0, 1};
    glm::vec2 effectDistance{1, 1};
    bool applyGradient = false;
    engine::Color gradientTop{1, 1, 1, 1};
    engine::Color gradientBottom{0.7f, 0.7f, 0.7f, 1};

    int spacingX = 0, spacingY = 0; ///< more room between characters, and lines
    bool useCustomSpacing = false; ///< the paragraph key ends a line, with a spacing of its own
    int customSpacingY = 0;
    std::string customSpacingKey = "[p]";
    bool useFloatSpacing = false; ///< the three below in place of the whole ones
    float floatSpacingX = 0, floatSpacingY = 0, customFloatSpacingY = 0;
    bool useCustomUnderLineHeight = false;
    float customUnderLineHeightRatio = 1;
    Crispness keepCrispWhenShrunk = Crispness::OnDesktop;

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
