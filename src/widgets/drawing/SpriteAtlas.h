#pragma once

#include "widgets/drawing/Sprite.h"

namespace widgets {

/// Several sprites in one picture, as drawing tools export them.
///
/// Stored as "sprites/NAME.xml". An image shows one of its sprites with sprite="NAME/star". Positions are from the top
/// left:
///
///     <atlas picture="sprites/badges.png" pixelSize="0.5" premultipliedAlpha="true">
///       <sprite name="star" x="0" y="0" width="96" height="96" border="12" padding="0 0 2 2"/>
///     </atlas>
struct SpriteAtlas {
    std::vector<std::shared_ptr<Sprite>> sprites; ///< contains at least one sprite

    /// Loads an atlas. Throws std::runtime_error if the file is missing or damaged.
    static std::shared_ptr<SpriteAtlas> Load(const std::string& name);

    /// Returns the sprite with this name, or the first one if there is none.
    std::shared_ptr<Sprite> GetSprite(const std::string& name) const;
};

} // namespace widgets
