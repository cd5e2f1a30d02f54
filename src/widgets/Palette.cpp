#include "widgets/Palette.h"

#include "engine/scene/SceneFileValue.h"

namespace widgets {

using engine::Color;

const Palette::Colors Palette::ColorsVeltraBgGradient{{ColorVeltraBgGradientTop}, {ColorVeltraBgGradientBottom}};
const Palette::Colors Palette::ColorsMiotraBgGradient{{ColorMiotraBgGradientTop}, {ColorMiotraBgGradientBottom}};
const Palette::Colors Palette::ColorsPravelBgGradient{
    {ColorPravelBgGradientTopLeft, ColorPravelBgGradientTopRight},
    {ColorPravelBgGradientBottomLeft, ColorPravelBgGradientBottomRight}};
const Palette::Colors Palette::ColorsAvenorBgGradient{{ColorAvenorBgGradientTop}, {ColorAvenorBgGradientBottom}};
const Palette::Colors Palette::ColorsDovrinBgGradient{{ColorDovrinBgGradientTop}, {ColorDovrinBgGradientBottom}};

void Palette::RegisterColorNames() {
    constexpr Color white{1};
    constexpr std::pair<const char*, Color> names[] = {
        {"accent", ColorVeltra}, ///< for elements that can be tapped, and for the most important element
        {"text", ColorLabelGray},
        {"link", ColorLink}, ///< accent colour for text
        {"faint", ColorCaption}, ///< for captions and less important text
        {"ground", Color(0.957f, 0.961f, 0.973f, 1)}, ///< background behind the cards
        {"card", white},
        {"field", Color(0.945f, 0.949f, 0.961f, 1)}, ///< for text fields and pressed elements
        {"line", Color(0.902f, 0.91f, 0.925f, 1)},
        {"off", Color(0.851f, 0.859f, 0.878f, 1)}, ///< for disabled or empty elements
        {"good", ColorDovrinAdd},
        {"bad", ColorBad}};
    for (auto& [name, color] : names)
        engine::RegisterColorName(name, color);
}

void Palette::SetCurrentDeviceProgressBarForegroundGradient(Image& texture) {
    texture.gradientInverted = true;
    texture.applyGradient = IsCurrentDeviceContextProgressBarGradientEnabled();
    texture.color = ColorVeltraGradientBottom;
    texture.gradientTop = CurrentDeviceContextProgressBarTopColor();
    texture.gradientBottom = CurrentDeviceContextProgressBarBottomColor();
    texture.onlyGradientColors = IsCurrentDeviceContextProgressBarGradientColorsOnly();
}

std::shared_ptr<engine::Texture> Palette::CurrentDeviceContextBgGradientTexture() {
    return GenerateGradientTexture(ColorsVeltraBgGradient);
}

std::shared_ptr<engine::Material>
Palette::GetCurrentDeviceContextBgGradientMaterial(const engine::Material& sourceMat) {
    auto material = std::make_shared<engine::Material>(sourceMat);
    material->texture = CurrentDeviceContextBgGradientTexture();
    return material;
}

std::shared_ptr<engine::Texture> Palette::GenerateGradientTexture(const Colors& colors) {
    const int height = int(colors.size()), width = int(colors.at(0).size());
    engine::Picture picture(width, height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            Color color = colors[size_t(height - 1 - y)][size_t(x)];
            picture.At(x, y) = engine::Picture::Pixel(glm::roundEven(glm::vec4(glm::vec3(color), 1) * 255.f));
        }
    return std::make_shared<engine::Texture>(picture);
}

} // namespace widgets
