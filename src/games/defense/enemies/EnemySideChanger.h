#pragma once

#include "engine/core/Maths.h"
#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

namespace games::defense {

/// Appearance of an enemy before or after its defeat.
struct SideItem {
    float scaleChangeTime = 0;
    float scale = 1;
    engine::Color color{1}; ///< multiplied by the colours of the body parts
    engine::TextureRef mainTex, emissionTex;
    engine::Color emissionColor{0, 0, 0, 1};
    float emissionHDRMultiplier = 1;

    static SideItem GetDefault() { return {}; }

    BOOST_DESCRIBE_CLASS(SideItem, (),
                         (scaleChangeTime, scale, color, mainTex, emissionTex, emissionColor, emissionHDRMultiplier),
                         (), ())
};

/// Changes the appearance of an enemy when it is defeated.
class EnemySideChanger : public engine::Component {
public:
    SideItem standardItem, defeatedItem;

    void SetStandard() { SetTextureItem(standardItem); }
    void SetDefeated() { SetTextureItem(defeatedItem); }
    void SetTextureItem(const SideItem& item);
    void SetScale(float scaleSide);

private:
    BOOST_DESCRIBE_CLASS(EnemySideChanger, (Component), (standardItem, defeatedItem), (), ())
};

} // namespace games::defense
