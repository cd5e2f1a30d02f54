#include "games/defense/enemies/EnemySideChanger.h"

#include "games/defense/enemies/UniqueMaterials.h"

namespace games::defense {

void EnemySideChanger::SetTextureItem(const SideItem& item) {
    SetScale(item.scale);
    for (auto& material : EnsureUniqueMaterials(GetObject())) {
        material->SetColor("Color", item.color);
        material->SetTexture("MainTexture", item.mainTex);
        material->SetTexture("EmissionMap", item.emissionTex);
        material->SetColor("EmissionColor", item.emissionColor * item.emissionHDRMultiplier);
    }
}

void EnemySideChanger::SetScale(float scaleSide) {
    GetTransform().SetLocalScale(glm::vec3(scaleSide));
}

} // namespace games::defense
