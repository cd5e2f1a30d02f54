#include "games/defense/castle/Battlements.h"

#include "engine/render/ParticleSystem.h"
#include "engine/scene/World.h"

namespace games::defense {

void Battlements::DestroyObject() {
    StopAllRoutines(); // cancels a pending Rebuild()
    Copy(*destructionPrefab);
    if (restoredObject)
        restoredObject->Destroy();
    isDestroy = true;
}

void Battlements::RecoveryObject() {
    isDestroy = false;
    StartRoutine(Rebuild(Copy(*recoveryPrefabVFX).GetInSubtree<engine::ParticleSystem>()->duration));
}

engine::Routine Battlements::Rebuild(float seconds) {
    co_await engine::Seconds(seconds);
    restoredObject = &Copy(*restoredPrefab);
}

engine::Object& Battlements::Copy(const engine::Object& prefab) {
    return engine::World::Get().Instantiate(prefab, GetTransform().Position(), GetTransform().Rotation(), &GetObject());
}

} // namespace games::defense
