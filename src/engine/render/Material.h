#pragma once

#include "engine/core/Maths.h"
#include "engine/render/Texture.h"

#include <boost/describe.hpp>

#include <string_view>

namespace engine {

/// The appearance of a surface. A change affects all objects that share the material.
///
/// Defined in a file such as "materials/stone.xml", with any of the fields below as attributes:
///
///     <material look="Lit" color="#ff8040" texture="pictures/a.png"/>
///
/// GetFloat() and the setters use the property names beside the fields.
class Material {
public:
    enum class Look {
        Lit, ///< opaque, lit by the lights in the scene
        Plain, ///< opaque, unlit
        Transparent, ///< alpha-blended, unlit; a closed mesh shows only its nearest surface
        TransparentLit,
        Additive, ///< adds its colour to what is behind it
        Vines, ///< lit; only the lower part of the texture is visible, up to the fraction `grow` of its height
        Shield, ///< glows: `innerColor` in the middle, `rimColor` at the edges
    };

    /// Loads a material file, or returns one of the built-in materials: "lit", "plain", "transparent", "additive" or
    /// "shield". If the file is missing or invalid, logs an error and returns a lit material.
    static std::shared_ptr<Material> Load(const std::string& name);

    /// These functions get or set a property by its name. If the look doesn't have the property, GetFloat() returns 0
    /// and the setters do nothing.
    float GetFloat(std::string_view property) const;
    void SetFloat(std::string_view property, float value);
    void SetColor(std::string_view property, Color value);
    void SetTexture(std::string_view property, std::shared_ptr<Texture> value);

    bool IsAdditive() const { return look == Look::Additive || look == Look::Shield; }
    bool IsTransparent() const { return look != Look::Lit && look != Look::Plain && look != Look::Vines; }
    bool IsOneSided() const { return (look == Look::Lit || look == Look::Plain) && cutOff <= 0; }

    Look look = Look::Lit;
    Color color{1}; ///< properties "Color", "_BaseColor", "_TintColor"
    TextureRef texture; ///< properties "MainTexture", "_MainTex", "_BaseMap"
    glm::vec2 textureOffset{0}; ///< in texture sizes: 1 moves the texture by its whole width or height
    glm::vec2 textureScale{1};
    Texture::Wrap wrap = Texture::Wrap::Clamp;
    bool premultipliedAlpha = false; ///< the texture's colours are already multiplied by their alpha
    Color emissionColor{0, 0, 0, 1}; ///< property "EmissionColor": added to the lit colour; may exceed 1
    TextureRef emissionTexture; ///< property "EmissionMap"
    /// Property "OutlineWeight": width in pixels, on a display that is 1920 pixels high; 0 draws no outline.
    float outlineWeight = 0;
    Color outlineColor{1, 0.85f, 0.3f, 1}; ///< property "OutlineColor"
    float grow = 1; ///< property "Grow_": visible fraction, from 0 to 1; only for Look::Vines
    float cutOff = 0; ///< property "CutOff": pixels with less alpha are discarded
    Color rimColor{1}; ///< property "_RimColor": only for Look::Shield
    Color innerColor{1, 1, 1, 0.2f}; ///< property "_InnerColor": only for Look::Shield

private:
    BOOST_DESCRIBE_NESTED_ENUM(Look, Lit, Plain, Transparent, TransparentLit, Additive, Vines, Shield)
    BOOST_DESCRIBE_CLASS(Material, (),
                         (look, color, texture, textureOffset, textureScale, wrap, premultipliedAlpha, emissionColor,
                          emissionTexture, outlineWeight, outlineColor, grow, cutOff, rimColor, innerColor),
                         (), ())
};

using MaterialRef = AssetRef<Material>;

} // namespace engine
