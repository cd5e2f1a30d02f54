#pragma once

#include "games/defense/enemies/OwnMaterials.h"

namespace games::defense {

/// Draws a line of light around a creature, with all that it carries.
class EnableOutline : public engine::Component {
public:
    engine::Ref<engine::Object> enemy; ///< none: this object

    void ActivateOutline() { SetWeight(10); }
    void DeactivateOutline() { SetWeight(0); }

private:
    void SetWeight(float weight) {
        for (auto& material : OwnMaterials(enemy ? *enemy : GetObject()))
            material->SetFloat("OutlineWeight", weight);
    }

    BOOST_DESCRIBE_CLASS(EnableOutline, (Component), (enemy), (), ())
};

} // namespace games::defense
