#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Texture.h"

namespace widgets {

/// A picture that shares a texture with others. Numbers are pixels of the texture, places from its top left.
///
/// Authored as "sprites/NAME.svg" or ".png". In an SVG, data-border="12" or "left bottom right top" on its root, in
/// its own units, says what keeps its shape when the sprite is stretched; data-padding="-24" lets it reach beyond the
/// widget, as a shadow does. "ATLAS/NAME" is one of an atlas.
struct Sprite {
    std::string name;
    int x = 0, y = 0, width = 0, height = 0;
    glm::vec4 border{0}; ///< left, bottom, right, top
    glm::vec4 padding{0}; ///< clear pixels around it that aren't in the texture
    float pixelSize = 1; ///< units to a pixel
    bool premultipliedAlpha = false;
    std::shared_ptr<engine::Texture> texture;

    /// Read once and kept. A missing or damaged one is logged and shows as a placeholder.
    static std::shared_ptr<Sprite> Load(const std::string& name);

    /// Rectangles in texture coordinates: left, bottom, width, height.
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

/// "12" or "left bottom right top"; an empty text is none.
glm::vec4 ReadEdges(std::string_view text);

using SpriteRef = engine::AssetRef<Sprite>;

} // namespace widgets
