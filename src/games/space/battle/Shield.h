#pragma once

#include "engine/render/Animator.h"
#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"

namespace games::space {

/// Keeps everything off a ship while it is up.
class Shield : public engine::Component {
public:
    std::vector<engine::Ref<engine::Visual>> shieldRenderers; ///< a shield, then two glows
    engine::Ref<engine::Animator> animator; ///< has "ShieldUp" and "ShieldDown"
    engine::Ref<engine::ParticleSystem> sparks; ///< where it has kept something off
    engine::Ref<engine::AudioSource> ring; ///< and how that sounds

    bool IsActive() const { return toggled; }
    void Toggle(bool on);
    void SetColor(engine::Color color);
    void KeepOff(); ///< shows and tells that it did

private:
    bool toggled = false;

    BOOST_DESCRIBE_CLASS(Shield, (Component), (shieldRenderers, animator, sparks, ring), (), ())
};

} // namespace games::space
