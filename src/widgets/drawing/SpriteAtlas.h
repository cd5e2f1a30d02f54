#pragma once

#include "widgets/drawing/Sprite.h"

namespace widgets {

/// An image file that contains several sprites, as exported by drawing tools.
///
/// The file "sprites/NAME.xml" lists the sprites. Their positions are in pixels from the top left corner of the image.
/// A widget with the attribute sprite="NAME/star" shows the sprite "star".
///
///     <atlas picture="sprites/badges.png" pixelSize="0.5" premultipliedAlpha="true">
///       <sprite name="star" x="0" y="0" width="96" height="96" border="12" padding="0 0 2 2"/>
///     </atlas>
struct SpriteAtlas {
    std::vector<std::shared_ptr<Sprite>> sprites; ///< contains at least one sprite

    /// Loads an atlas. Throws std::runtime_error if the file is missing or damaged.
    static std::shared_ptr<SpriteAtlas> Load(const std::string& name);

    /// Returns the sprite with this name. If the atlas doesn't contain it, returns the first sprite.
    std::shared_ptr<Sprite> GetSprite(const std::string& name) const;
};

} // namespace widgets
