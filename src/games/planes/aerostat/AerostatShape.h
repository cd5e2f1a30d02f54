#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/scene/Object.h"

namespace games::planes {

/// Appearance of the balloon and its flames at one upgrade level. Flames appear at full size when the burner starts,
/// and shrink over several frames when it stops.
class AerostatShape : public engine::Component {
public:
    struct FlameItem {
        engine::Ref<engine::ParticleSystem> Flame;
        engine::FloatRange StartSize; ///< particle size while the flame burns

        BOOST_DESCRIBE_CLASS(FlameItem, (), (Flame), (), ())
    };

    std::vector<FlameItem> flame;
    std::vector<engine::Ref<engine::Object>> additionalFlames; ///< active while the burner is on
    float flameStep = 0.1f; ///< particle size that a fading flame loses per frame, at 60 frames per second

    void Init();
    void SetFlameEnabled(bool on);
    void OnLateFrame(float seconds) override;

private:
    bool isInited = false;
    bool flameActive = false;

    BOOST_DESCRIBE_CLASS(AerostatShape, (Component), (flame, additionalFlames, flameStep), (), ())
};

} // namespace games::planes
