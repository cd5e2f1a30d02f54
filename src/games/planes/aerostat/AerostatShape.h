#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/scene/Object.h"

namespace games::planes {

/// How the aerostat looks at one level, with its flames. They burn at once, and die out over a few frames.
class AerostatShape : public engine::Component {
public:
    struct FlameItem {
        engine::Ref<engine::ParticleSystem> Flame;
        engine::FloatRange StartSize; ///< as it was authored

        BOOST_DESCRIBE_CLASS(FlameItem, (), (Flame), (), ())
    };

    std::vector<FlameItem> flame;
    std::vector<engine::Ref<engine::Object>> additionalFlames; ///< there while it burns
    float flameStep = 0.1f; ///< that a dying flame loses each frame

    void Init();
    void SetFlameEnabled(bool on);
    void OnLateFrame(float seconds) override;

private:
    bool isInited = false;
    bool flameActive = false;

    BOOST_DESCRIBE_CLASS(AerostatShape, (Component), (flame, additionalFlames, flameStep), (), ())
};

} // namespace games::planes
