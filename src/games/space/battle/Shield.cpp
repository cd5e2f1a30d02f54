#include "games/space/battle/Shield.h"

#include "games/space/battle/Battle.h"

namespace games::space {

void Shield::Toggle(bool on) {
    toggled = on;
    if (animator)
        animator->Play(on ? "ShieldUp" : "ShieldDown");
}

void Shield::SetColor(engine::Color color) {
    for (size_t i = 0; i < shieldRenderers.size(); ++i) {
        auto& material = shieldRenderers[i]->GetOrMakeOwnMaterial();
        if (i > 0) {
            material.SetColor("_TintColor", color);
            continue;
        }
        material.SetColor("_RimColor", color);
        material.SetColor("_InnerColor", color);
    }
}

void Shield::ShowBlockedHit() {
    SpawnEffect(blockedHitTemplate, GetObject());
}

} // namespace games::space
