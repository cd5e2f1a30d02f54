#include "games/defense/forest/VineGrow.h"

namespace games::defense {

void VineGrow::OnCreated() {
    for (auto& vine : growVinesMeshes) {
        vine->GetOrMakeOwnMaterial().SetFloat(PropertyName, minGrow);
        growVinesMaterials.push_back(vine->material);
    }
    if (autoStart)
        GrowVines();
}

void VineGrow::GrowVines() {
    AnimateAllVines(1);
}

void VineGrow::ShrinkVines(float time) {
    timeToGrow = time;
    AnimateAllVines(-1);
}

void VineGrow::AnimateAllVines(float direction) {
    StopAllRoutines();
    for (auto& material : growVinesMaterials)
        StartRoutine(AnimateVine(material, direction));
}

engine::Routine VineGrow::AnimateVine(engine::MaterialRef material, float direction) {
    float grown = material->GetFloat(PropertyName);
    while (direction > 0 ? grown < maxGrow : grown > minGrow) {
        grown += direction * refreshRate / timeToGrow;
        material->SetFloat(PropertyName, grown);
        co_await engine::Seconds(refreshRate);
    }
}

} // namespace games::defense
