#pragma once

#include "engine/render/Animator.h"
#include "engine/render/Renderer.h"

namespace games::space {

/// A ship's shield, which stops hits while it is up.
class Shield : public engine::Component {
public:
    /// The first element renders the shield itself, the others render its glow.
    std::vector<engine::Ref<engine::Renderer>> shieldRenderers;
    engine::Ref<engine::Animator> animator; ///< needs the states "ShieldUp" and "ShieldDown"
    engine::Ref<engine::Object> blockedHitTemplate; ///< effect that appears when the shield stops a hit

    bool IsActive() const { return toggled; }
    void Toggle(bool on);
    void SetColor(engine::Color color);
    void ShowBlockedHit();

private:
    bool toggled = false;

    BOOST_DESCRIBE_CLASS(Shield, (Component), (shieldRenderers, animator, blockedHitTemplate), (), ())
};

} // namespace games::space
