#include "games/defense/forest/TreeMaterialChanger.h"

#include "engine/core/Clock.h"

namespace games::defense {

void TreeMaterialChanger::ChangeMaterial(bool isEvil) {
    StopAllRoutines();
    StartRoutine(ChangeMaterialCoroutine(isEvil));
}

engine::Routine TreeMaterialChanger::ChangeMaterialCoroutine(bool isEvil) {
    const glm::vec3 finishScale = startScale * scaleMultiply;
    co_await Scale(startScale, finishScale);
    Get<engine::MeshRenderer>()->material = isEvil ? evilMaterial : originalMaterial;
    co_await Scale(finishScale, startScale);
}

engine::Routine TreeMaterialChanger::Scale(glm::vec3 from, glm::vec3 to) {
    for (float part = 0; part < 1; part += engine::Clock::Get().Delta() / scaleTime) {
        GetTransform().SetLocalScale(engine::Lerp(from, to, part));
        co_await engine::NextFrame();
    }
    GetTransform().SetLocalScale(to);
}

} // namespace games::defense
