#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Texture.h"

namespace widgets {

/// A picture that may share a texture with others. Sizes are in pixels of the texture, positions are from the texture's
/// top left.
///
/// Stored as "sprites/NAME.svg" or "sprites/NAME.png". "ATLAS/NAME" is a sprite of an atlas. In the root element of an
/// SVG, data-border="12" or "left bottom right top" sets the borders that keep their size when the sprite is stretched.
/// data-padding="-24" lets the sprite extend beyond the widget, for example for a shadow. Both are in the SVG's units.
struct Sprite {
    std::string name;
    int x = 0, y = 0, width = 0, height = 0;
    glm::vec4 border{0}; ///< borders that keep their size: left, bottom, right, top
    glm::vec4 padding{0}; ///< transparent pixels around the sprite that the texture doesn't contain
    float pixelSize = 1; ///< units per pixel
    bool premultipliedAlpha = false;
    std::shared_ptr<engine::Texture> texture;

    /// Returns the sprite with this name. Sprites are read once and never released. If the file is missing or damaged,
    /// logs an error and returns a placeholder.
    static std::shared_ptr<Sprite> Load(const std::string& name);

    /// Return the sprite's rectangle with and without its borders, in texture coordinates: left, bottom, width, height.
    glm::vec4 OuterUv() const { return ToUv(float(x), float(y), float(width), float(height)); }
    glm::vec4 InnerUv() const {
        return ToUv(float(x) + border.x, float(y) + border.w, float(width) - border.x - border.z,
                    float(height) - border.y - border.w);
    }

private:
    glm::vec4 ToUv(float left, float top, float across, float upright) const {
        glm::vec2 size = texture ? texture->Size() : glm::vec2(0);
        if (size.x == 0 || size.y == 0)
            return {left, top, across, upright};
        return {left / size.x, 1 - (top + upright) / size.y, across / size.x, upright / size.y};
    }
};

/// Parses "12" or "left bottom right top". Returns 0 for all edges if the text is empty.
glm::vec4 ReadEdges(std::string_view text);

using SpriteRef = engine::AssetRef<Sprite>;

} // namespace widgets
