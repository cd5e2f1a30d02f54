#pragma once

#include "engine/scene/Object.h"
#include "games/defense/castle/Events.h"

namespace games::defense {

/// A section of the castle wall. Creates debris when it is destroyed, and a particle effect when it is rebuilt. These
/// objects must destroy themselves when they are no longer needed.
class Battlements : public engine::Component, public IDestroyed, public IRecovery {
public:
    engine::Ref<engine::Object> destructionPrefab; ///< template of the debris
    /// Template of the particle effect that plays before the section reappears.
    engine::Ref<engine::Object> recoveryPrefabVFX;
    engine::Ref<engine::Object> restoredPrefab; ///< template of the intact section

    bool IsDestroy() const { return isDestroy; }
    void DestroyObject() override;
    void RecoveryObject() override;

private:
    engine::Object& Copy(const engine::Object& prefab);
    engine::Routine Rebuild(float seconds);

    engine::Ref<engine::Object> restoredObject;
    bool isDestroy = false;

    BOOST_DESCRIBE_CLASS(Battlements, (Component), (destructionPrefab, recoveryPrefabVFX, restoredPrefab), (), ())
};

} // namespace games::defense
