#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Makes vines grow and shrink by changing a parameter of their material.
class VineGrow : public engine::Component {
public:
    std::vector<engine::Ref<engine::MeshRenderer>> growVinesMeshes;
    float timeToGrow = 5; ///< seconds in which the material's growth parameter rises by 1
    /// Seconds between growth steps. Each step waits for the next rendered frame, so the vines grow more slowly than
    /// timeToGrow says, unless this value is a multiple of the frame time.
    float refreshRate = 0.05f;
    bool autoStart = false;
    float minGrow = 0.2f, maxGrow = 0.97f;

    void GrowVines();
    /// Shrinks the vines. `time` replaces timeToGrow, so later calls to GrowVines() make them grow at the same speed.
    void ShrinkVines(float time);

    void OnCreated() override;

private:
    static constexpr const char* PropertyName = "Grow_";

    engine::Routine AnimateVine(engine::MaterialRef material, float direction);
    void AnimateAllVines(float direction);

    std::vector<engine::MaterialRef> growVinesMaterials;

    BOOST_DESCRIBE_CLASS(VineGrow, (Component),
                         (growVinesMeshes, timeToGrow, refreshRate, autoStart, minGrow, maxGrow, GrowVines), (), ())
};

} // namespace games::defense
