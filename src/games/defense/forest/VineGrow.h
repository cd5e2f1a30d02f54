#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Lets vines grow and shrink, by their material.
class VineGrow : public engine::Component {
public:
    std::vector<engine::Ref<engine::MeshRenderer>> growVinesMeshes;
    float timeToGrow = 5; ///< seconds from nothing to all
    float refreshRate = 0.05f; ///< seconds from step to step
    bool autoStart = false;
    float minGrow = 0.2f, maxGrow = 0.97f;

    void GrowVines();
    void ShrinkVines(float time); ///< later growths take as long

    void OnCreated() override;

private:
    static constexpr const char* PropertyName = "Grow_";

    engine::Routine Change(engine::MaterialRef material, float direction);
    void ChangeAll(float direction);

    std::vector<engine::MaterialRef> growVinesMaterials;

    BOOST_DESCRIBE_CLASS(VineGrow, (Component),
                         (growVinesMeshes, timeToGrow, refreshRate, autoStart, minGrow, maxGrow, GrowVines), (), ())
};

} // namespace games::defense
