#pragma once

#include "engine/core/Maths.h"
#include "engine/render/Material.h"
#include "widgets/Image.h"

namespace widgets {

/// The application's colours: greys, a theme for each product line, and gradient backgrounds. The functions with
/// "CurrentDevice" in their names always use the theme of the Veltra headbands, even if another sensor is connected.
struct Palette {
    static constexpr engine::Color lightGrayColor{0.717647f, 0.717647f, 0.717647f, 1};
    static constexpr engine::Color darkGrayColor{0.372549f, 0.380392f, 0.4f, 1};
    static constexpr engine::Color ColorLabelGray{0.372549f, 0.380392f, 0.4f, 1};
    static constexpr engine::Color ColorLabelLightGray{0.682353f, 0.682353f, 0.682353f, 1};
    /// Colour for captions: the lightest grey that is readable on every background.
    static constexpr engine::Color ColorCaption{0.42f, 0.435f, 0.47f, 1};
    static constexpr engine::Color ColorBad{0.753f, 0.016f, 0.107f, 1};
    static constexpr engine::Color ColorVeltra{1, 0.439216f, 0.062745f, 1};
    /// Accent colour for text on light backgrounds.
    static constexpr engine::Color ColorLink{0.784f, 0.314f, 0, 1};
    static constexpr engine::Color ColorVeltraDark{0.94902f, 0.43529f, 0.13333f, 1};
    static constexpr engine::Color ColorMiotra{0.003922f, 0.411765f, 0.52549f, 1};
    static constexpr engine::Color ColorMiotraDark{0.09f, 0.588f, 0.722f, 1};
    static constexpr engine::Color ColorPravel{0.376471f, 0.282353f, 0.741176f, 1};
    static constexpr engine::Color ColorPravelDark{0.462745f, 0.356863f, 0.831373f, 1};
    static constexpr engine::Color ColorAvenorLight{0, 0.701961f, 0.898039f, 1};
    static constexpr engine::Color ColorAvenor{0, 0.266667f, 0.592157f, 1};
    static constexpr engine::Color ColorAvenorDark{0.019608f, 0.282353f, 0.560784f, 1};
    static constexpr engine::Color ColorDovrin{0.392157f, 0.352941f, 0.784314f, 1};
    static constexpr engine::Color ColorDovrinAdd{0.529412f, 0.694118f, 0.258824f, 1};
    static constexpr engine::Color ColorDovrinDark{0.470588f, 0.431373f, 0.862745f, 1};
    static constexpr engine::Color ColorVeltraGradientTop{0.94902f, 0.439216f, 0.133333f, 1};
    static constexpr engine::Color ColorVeltraGradientBottom{0.992157f, 0.682353f, 0.486275f, 1};
    static constexpr engine::Color ColorMiotraGradientTop{0, 0.407843f, 0.52549f, 1};
    static constexpr engine::Color ColorMiotraGradientBottom{0.090196f, 0.588235f, 0.721569f, 1};
    static constexpr engine::Color ColorPravelGradientTop{0.984314f, 0.572549f, 0.74902f, 1};
    static constexpr engine::Color ColorPravelGradientBottom{0.615686f, 0.552941f, 0.858824f, 1};
    static constexpr engine::Color ColorAvenorGradientTop{0.019608f, 0.282353f, 0.596078f, 1};
    static constexpr engine::Color ColorAvenorGradientBottom{0, 0.690196f, 0.898039f, 1};
    static constexpr engine::Color ColorDovrinGradientTop{0.917647f, 0.458824f, 0.109804f, 1};
    static constexpr engine::Color ColorDovrinGradientBottom{0.917647f, 0.458824f, 0.109804f, 1};
    static constexpr engine::Color ColorVeltraBgGradientTop{0.94902f, 0.439216f, 0.133333f, 1};
    static constexpr engine::Color ColorVeltraBgGradientBottom{0.921569f, 0.341176f, 0.152941f, 1};
    static constexpr engine::Color ColorMiotraBgGradientTop{0.090196f, 0.588235f, 0.721569f, 1};
    static constexpr engine::Color ColorMiotraBgGradientBottom{0, 0.407843f, 0.52549f, 1};
    static constexpr engine::Color ColorPravelBgGradientTopLeft{0.615686f, 0.552941f, 0.858824f, 1};
    static constexpr engine::Color ColorPravelBgGradientTopRight{0.705882f, 0.556863f, 0.831373f, 1};
    static constexpr engine::Color ColorPravelBgGradientBottomLeft{0.898039f, 0.568627f, 0.776471f, 1};
    static constexpr engine::Color ColorPravelBgGradientBottomRight{0.984314f, 0.572549f, 0.74902f, 1};
    static constexpr engine::Color ColorAvenorBgGradientTop{0, 0.701961f, 0.898039f, 1};
    static constexpr engine::Color ColorAvenorBgGradientBottom{0, 0.384314f, 0.65098f, 1};
    static constexpr engine::Color ColorDovrinBgGradientTop{0.392157f, 0.352941f, 0.784314f, 1};
    static constexpr engine::Color ColorDovrinBgGradientBottom{0.392157f, 0.352941f, 0.784314f, 1};

    /// Registers names for colours, such as "accent", so that scene files can use them.
    static void RegisterColorNames();

    /// Colours of a gradient: rows from top to bottom, columns from left to right.
    using Colors = std::vector<std::vector<engine::Color>>;
    static const Colors ColorsVeltraBgGradient;
    static const Colors ColorsMiotraBgGradient;
    static const Colors ColorsPravelBgGradient;
    static const Colors ColorsAvenorBgGradient;
    static const Colors ColorsDovrinBgGradient;

    static engine::Color LightGrayColor() { return lightGrayColor; }
    static engine::Color DarkGrayColor() { return darkGrayColor; }

    static engine::Color CurrentDeviceContextColor() { return ColorVeltra; }
    static engine::Color CurrentDeviceContextDarkColor() { return ColorVeltraDark; }
    static bool IsCurrentDeviceContextProgressBarGradientEnabled() { return true; }
    static bool IsCurrentDeviceContextProgressBarGradientColorsOnly() { return false; }
    static engine::Color CurrentDeviceContextProgressBarTopColor() { return ColorVeltraGradientTop; }
    static engine::Color CurrentDeviceContextProgressBarBottomColor() { return ColorVeltraGradientBottom; }
    static void SetCurrentDeviceProgressBarForegroundGradient(Image& texture);

    // Each call creates a new texture, so call these functions only when a screen opens.

    static std::shared_ptr<engine::Texture> CurrentDeviceContextBgGradientTexture();
    static std::shared_ptr<engine::Material>
    GetCurrentDeviceContextBgGradientMaterial(const engine::Material& sourceMat);
    /// Returns a texture with one pixel per colour. When it is scaled up, the colours blend into each other.
    static std::shared_ptr<engine::Texture> GenerateGradientTexture(const Colors& colors);
};

} // namespace widgets
