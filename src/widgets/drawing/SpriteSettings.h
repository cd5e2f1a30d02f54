#pragma once

#include "widgets/drawing/Sprite.h"
#include "widgets/drawing/Within.h"

namespace widgets {

enum class SpriteType {
    Simple,
    Sliced, ///< stretches the middle, and keeps the width of the borders
    Tiled, ///< repeats the picture
    Filled, ///< shows only the fraction `fillAmount` of the picture
    Advanced ///< like Sliced, but the middle and each edge can be hidden, stretched or repeated
};
BOOST_DESCRIBE_ENUM(SpriteType, Simple, Sliced, Tiled, Filled, Advanced)

enum class FillDirection { Horizontal, Vertical, Radial90, Radial180, Radial360 };
BOOST_DESCRIBE_ENUM(FillDirection, Horizontal, Vertical, Radial90, Radial180, Radial360)

enum class AdvancedType { Invisible, Sliced, Tiled };
BOOST_DESCRIBE_ENUM(AdvancedType, Invisible, Sliced, Tiled)

enum class Flip { Nothing, Horizontally, Vertically, Both };
BOOST_DESCRIBE_ENUM(Flip, Nothing, Horizontally, Vertically, Both)

/// The sprite or texture that an Image widget shows, and how it is drawn.
struct SpriteSettings {
    SpriteRef sprite; ///< ignored if `texture` is set
    engine::TextureRef texture;
    glm::vec4 uvRect{0, 0, 1, 1}; ///< the visible part of the texture: left, bottom, width, height
    glm::vec4 border{0}; ///< borders of `texture` in pixels: left, bottom, right, top

    SpriteType type = SpriteType::Simple;
    FillDirection fillDirection = FillDirection::Radial360;
    Within<float, 0.f, 1.f> fillAmount = 1;
    bool invert = false; ///< if true, the direction of the fill is reversed
    Flip flip = Flip::Nothing;
    bool fixedAspect = false; ///< if true, the image keeps its aspect ratio, and may leave parts of the widget empty

    bool applyGradient = false;
    engine::Color gradientTop{1, 1, 1, 1};
    engine::Color gradientBottom{0.7f, 0.7f, 0.7f, 1};
    bool gradientInverted = false; ///< if true, the gradient is horizontal, with `gradientBottom` on the left
    bool onlyGradientColors = false; ///< if true, the gradient isn't multiplied by the widget's own colour

    AdvancedType centerType = AdvancedType::Sliced;
    AdvancedType leftType = AdvancedType::Sliced;
    AdvancedType rightType = AdvancedType::Sliced;
    AdvancedType bottomType = AdvancedType::Sliced;
    AdvancedType topType = AdvancedType::Sliced;

    bool operator==(const SpriteSettings&) const = default;

    BOOST_DESCRIBE_CLASS(SpriteSettings, (),
                         (sprite, texture, uvRect, border, type, fillDirection, fillAmount, invert, flip, fixedAspect,
                          applyGradient, gradientTop, gradientBottom, gradientInverted, onlyGradientColors, centerType,
                          leftType, rightType, bottomType, topType),
                         (), ())
};

} // namespace widgets
