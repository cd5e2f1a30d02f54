#pragma once

#include "widgets/drawing/Sprite.h"

namespace widgets {

/// Pictures that come as one, the way drawing tools deliver them.
///
/// Authored as "sprites/NAME.xml". Its pictures are sprite="NAME/star" and so on; places count from the top left:
///
///     <atlas picture="sprites/badges.png" pixelSize="0.5" premultipliedAlpha="true">
///       <sprite name="star" x="0" y="0" width="96" height="96" border="12" padding="0 0 2 2"/>
///     </atlas>
struct SpriteAtlas {
    std::vector<std::shared_ptr<Sprite>> sprites; ///< at least one

    /// Throws std::runtime_error when it isn't there or damaged.
    static std::shared_ptr<SpriteAtlas> Load(const std::string& name);

    /// The first one where none has this name.
    std::shared_ptr<Sprite> GetSprite(const std::string& name) const;
};

} // namespace widgets
