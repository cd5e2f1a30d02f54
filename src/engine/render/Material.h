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
/// GetFloat() and the setters take the property names given in the comments below.
class Material {
public:
    enum class Look {
        Lit, ///< opaque, lit by the lights in the scene
        Plain, ///< opaque, unlit
        Transparent, ///< alpha-blended, unlit; a closed mesh shows only its nearest surface
        Additive, ///< adds its colour to what is behind it
        Vines, ///< lit; shows only the lower part of the texture; `grow` is the visible fraction of its height
        Shield, ///< glows: `innerColor` in the middle, `rimColor` at the edges
    };

    /// Loads a material file, or returns one of the built-in materials: "lit", "plain", "transparent", "additive" or
    /// "shield". If the file is missing or invalid, logs an error and returns a lit material.
    static std::shared_ptr<Material> Load(const std::string& name);

    /// These functions get or set a property by its name. If the material's `look` doesn't use this property,
    /// GetFloat() returns 0 and the setters do nothing.
    float GetFloat(std::string_view property) const;
    void SetFloat(std::string_view property, float value);
    void SetColor(std::string_view property, Color value);
    void SetTexture(std::string_view property, std::shared_ptr<Texture> value);

    bool IsAdditive() const { return look == Look::Additive || look == Look::Shield; }
    bool IsTransparent() const { return look != Look::Lit && look != Look::Plain && look != Look::Vines; }
    bool IsOneSided() const { return look == Look::Lit || look == Look::Plain; }

    Look look = Look::Lit;
    Color color{1}; ///< set by the properties "Color", "_BaseColor" and "_TintColor"
    TextureRef texture; ///< set by the properties "MainTexture", "_MainTex" and "_BaseMap"
    glm::vec2 textureOffset{0}; ///< fraction of the texture's size: 1 moves the texture by its whole width or height
    glm::vec2 textureScale{1};
    Texture::Wrap wrap = Texture::Wrap::Clamp;
    bool premultipliedAlpha = false; ///< true if the texture's colours are already multiplied by their alpha
    Color emissionColor{0, 0, 0, 1}; ///< set by the property "EmissionColor"; added to the lit colour; may exceed 1
    TextureRef emissionTexture; ///< set by the property "EmissionMap"
    /// Set by the property "OutlineWeight". Width of the outline in pixels on a display 1920 pixels high. Scales with
    /// the display's height. If 0, no outline is drawn.
    float outlineWeight = 0;
    Color outlineColor{1, 0.85f, 0.3f, 1}; ///< set by the property "OutlineColor"
    /// Set by the property "Grow_". Only for Look::Vines: the visible fraction of the texture's height, from 0 to 1.
    float grow = 1;
    Color rimColor{1}; ///< set by the property "_RimColor"; only for Look::Shield
    Color innerColor{1, 1, 1, 0.2f}; ///< set by the property "_InnerColor"; only for Look::Shield

private:
    BOOST_DESCRIBE_NESTED_ENUM(Look, Lit, Plain, Transparent, Additive, Vines, Shield)
    BOOST_DESCRIBE_CLASS(Material, (),
                         (look, color, texture, textureOffset, textureScale, wrap, premultipliedAlpha, emissionColor,
                          emissionTexture, outlineWeight, outlineColor, grow, rimColor, innerColor),
                         (), ())
};

using MaterialRef = AssetRef<Material>;

} // namespace engine
