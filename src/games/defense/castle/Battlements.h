#pragma once

#include "engine/scene/Object.h"
#include "games/defense/castle/Events.h"

namespace games::defense {

/// One piece of the wall. The debris and the particles must remove themselves.
class Battlements : public engine::Component, public IDestroyed, public IRecovery {
public:
    engine::Ref<engine::Object> destructionPrefab; ///< the debris
    engine::Ref<engine::Object> recoveryPrefabVFX; ///< particles; the piece reappears when they have ended
    engine::Ref<engine::Object> restoredPrefab; ///< the whole piece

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
