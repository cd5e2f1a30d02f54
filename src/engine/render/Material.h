#pragma once

#include "engine/core/Maths.h"
#include "engine/render/Texture.h"

#include <boost/describe.hpp>

#include <string_view>

namespace engine {

/// How a surface looks. Everything that holds the same one changes with it.
///
/// Authored as a file such as "materials/stone.xml": <material look="Lit" color="#ff8040" texture="pictures/a.png"/>,
/// with any of the fields below. Their property names are for code that reaches them by name.
class Material {
public:
    enum class Look {
        Lit, ///< solid, in the light of the scene
        Plain, ///< solid, in its own colours
        Transparent, ///< lets through what its alpha leaves; in its own colours. Of a body, only the nearest surface
                     ///< shows
        TransparentLit,
        Additive, ///< shines over what lies behind
        Vines, ///< lit, and grown along the picture's height as far as `grow` says
        Shield, ///< a glowing cover: `innerColor` in its middle, `rimColor` where it turns away
    };

    /// "lit", "plain", "transparent", "additive" and "shield" are there without a file. A missing or broken one is
    /// logged and looks lit.
    static std::shared_ptr<Material> Load(const std::string& name);

    /// By property name; one that this look doesn't have reads as zero and can't be set.
    float GetFloat(std::string_view property) const;
    void SetFloat(std::string_view property, float value);
    void SetColor(std::string_view property, Color value);
    void SetTexture(std::string_view property, std::shared_ptr<Texture> value);

    bool IsAdditive() const { return look == Look::Additive || look == Look::Shield; }
    bool IsTransparent() const { return look != Look::Lit && look != Look::Plain && look != Look::Vines; }
    bool IsOneSided() const { return (look == Look::Lit || look == Look::Plain) && cutOff <= 0; }

    Look look = Look::Lit;
    Color color{1}; ///< "Color", "_BaseColor", "_TintColor"
    TextureRef texture; ///< "MainTexture", "_MainTex", "_BaseMap"
    glm::vec2 textureOffset{0}; ///< in whole pictures
    glm::vec2 textureScale{1};
    Texture::Wrap wrap = Texture::Wrap::Clamp;
    bool premultipliedAlpha = false; ///< the texture's colours are multiplied by their alpha already
    Color emissionColor{0, 0, 0, 1}; ///< "EmissionColor": added to the light; may exceed 1
    TextureRef emissionTexture; ///< "EmissionMap"
    float outlineWeight = 0; ///< "OutlineWeight": 10 is a clear outline, 0 none
    Color outlineColor{1, 0.85f, 0.3f, 1}; ///< "OutlineColor"
    float grow = 1; ///< "Grow_", 0..1; vines alone have it
    float cutOff = 0; ///< "CutOff": pixels with less alpha are left out
    Color rimColor{1}; ///< "_RimColor", of a shield
    Color innerColor{1, 1, 1, 0.2f}; ///< "_InnerColor", of a shield

private:
    BOOST_DESCRIBE_NESTED_ENUM(Look, Lit, Plain, Transparent, TransparentLit, Additive, Vines, Shield)
    BOOST_DESCRIBE_CLASS(Material, (),
                         (look, color, texture, textureOffset, textureScale, wrap, premultipliedAlpha, emissionColor,
                          emissionTexture, outlineWeight, outlineColor, grow, cutOff, rimColor, innerColor),
                         (), ())
};

using MaterialRef = AssetRef<Material>;

} // namespace engine
