#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Texture.h"

namespace widgets {

/// An image that may share a texture with others. Sizes are in texture pixels. Positions are relative to the texture's
/// top left corner.
///
/// Stored as "sprites/NAME.svg" or "sprites/NAME.png". The name "ATLAS/NAME" refers to a sprite in an atlas.
///
/// Attributes of an SVG's root element can set `border` and `padding`, in the units of the SVG. Their values are one
/// number for all edges, or "left bottom right top":
///
///     data-border="12"     the borders keep their size when the sprite is stretched
///     data-padding="-24"   the sprite extends beyond the widget, for example to show a shadow
struct Sprite {
    std::string name;
    int x = 0, y = 0, width = 0, height = 0;
    glm::vec4 border{0}; ///< widths of the borders that aren't stretched: left, bottom, right, top
    glm::vec4 padding{0}; ///< empty space between the widget's edges and the sprite: left, bottom, right, top
    float pixelSize = 1; ///< layout units per texture pixel
    bool premultipliedAlpha = false;
    std::shared_ptr<engine::Texture> texture;

    /// Returns the sprite with this name. Sprites are read once and never released. If the file is missing or damaged,
    /// logs an error and returns a placeholder.
    static std::shared_ptr<Sprite> Load(const std::string& name);

    // These functions return the sprite's rectangle in texture coordinates: left, bottom, width, height. OuterUv()
    // includes the borders, InnerUv() doesn't.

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

/// Parses the sizes of the left, bottom, right and top edges, such as "10 0 10 5". A single number applies to all
/// edges. An empty string means 0.
glm::vec4 ParseEdgeWidths(std::string_view text);

using SpriteRef = engine::AssetRef<Sprite>;

} // namespace widgets
