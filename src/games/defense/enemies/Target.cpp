#include "games/defense/enemies/Target.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/World.h"
#include "games/defense/field/MageInitialize.h"

namespace games::defense {

void Target::Kill() {
    isDie = true;
    OnKillAction();
    Group().DeactivateOutline(); // otherwise, the outline would stay until the next target is chosen
    if (MageInitialize::IsCastleGame()) {
        StopMoving();
        Get<engine::Collider>()->SetEnabled(false);
    } else {
        Group().SetDefeatedVisualState();
    }
    Group().SetAnimationIdle();
}

void Target::Death() {
    if (particles)
        engine::World::Get().Instantiate(*particles, GetTransform().Position(), GetTransform().Rotation());
    GetObject().Destroy();
}

void Target::StartMoving() {
    if (!isDie)
        Get<Move>()->StartMove();
}

void Target::StopMoving() {
    Get<Move>()->StopMove();
    if (auto* body = Get<engine::Rigidbody>())
        body->useGravity = false;
}

} // namespace games::defense
