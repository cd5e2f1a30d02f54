#pragma once

#include "engine/core/Maths.h"
#include "engine/render/Texture.h"

#include <boost/describe.hpp>

#include <string_view>

namespace engine {

/// How a surface looks. A change affects every object that shares the material.
///
/// Authored as a file such as "materials/stone.xml": <material look="Lit" color="#ff8040" texture="pictures/a.png"/>,
/// with any of the fields below. The quoted names beside the fields are their property names, for GetFloat() and the
/// setters.
class Material {
public:
    enum class Look {
        Lit, ///< opaque, lit by the scene's lights
        Plain, ///< opaque, unlit
        Transparent, ///< alpha-blended, unlit; a closed mesh shows only its nearest surface
        TransparentLit,
        Additive, ///< adds its colour to what is behind it
        Vines, ///< lit; visible up to the fraction `grow` of the texture's height
        Shield, ///< glows: `innerColor` in the middle, `rimColor` at the edges
    };

    /// "lit", "plain", "transparent", "additive" and "shield" are built in. If a file is missing or broken, logs it and
    /// returns a lit material.
    static std::shared_ptr<Material> Load(const std::string& name);

    /// Access by property name. A property that the look doesn't have reads as 0, and setting it does nothing.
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
    glm::vec2 textureOffset{0}; ///< 1 moves by the whole texture
    glm::vec2 textureScale{1};
    Texture::Wrap wrap = Texture::Wrap::Clamp;
    bool premultipliedAlpha = false; ///< the texture's colours are already multiplied by their alpha
    Color emissionColor{0, 0, 0, 1}; ///< "EmissionColor": added to the lit colour; may exceed 1
    TextureRef emissionTexture; ///< "EmissionMap"
    float outlineWeight = 0; ///< "OutlineWeight": width in pixels of a display 1920 high; 0 draws no outline
    Color outlineColor{1, 0.85f, 0.3f, 1}; ///< "OutlineColor"
    float grow = 1; ///< "Grow_": 0..1, only for Look::Vines
    float cutOff = 0; ///< "CutOff": pixels with less alpha are discarded
    Color rimColor{1}; ///< "_RimColor": only for Look::Shield
    Color innerColor{1, 1, 1, 0.2f}; ///< "_InnerColor": only for Look::Shield

private:
    BOOST_DESCRIBE_NESTED_ENUM(Look, Lit, Plain, Transparent, TransparentLit, Additive, Vines, Shield)
    BOOST_DESCRIBE_CLASS(Material, (),
                         (look, color, texture, textureOffset, textureScale, wrap, premultipliedAlpha, emissionColor,
                          emissionTexture, outlineWeight, outlineColor, grow, cutOff, rimColor, innerColor),
                         (), ())
};

using MaterialRef = AssetRef<Material>;

} // namespace engine
