#pragma once

#include "games/defense/enemies/UniqueMaterials.h"

namespace games::defense {

/// Draws an outline around a creature and everything that it carries.
class EnableOutline : public engine::Component {
public:
    engine::Ref<engine::Object> enemy; ///< if null, this object is used

    void ActivateOutline() { SetOutlineWidth(10); }
    void DeactivateOutline() { SetOutlineWidth(0); }

private:
    void SetOutlineWidth(float width) {
        for (auto& material : EnsureUniqueMaterials(enemy ? *enemy : GetObject()))
            material->SetFloat("OutlineWeight", width);
    }

    BOOST_DESCRIBE_CLASS(EnableOutline, (Component), (enemy), (), ())
};

} // namespace games::defense
