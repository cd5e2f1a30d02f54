#pragma once

#include "engine/scene/Object.h"
#include "games/defense/castle/Events.h"

namespace games::defense {

/// A section of the castle wall. The debris and the particles that it creates must remove themselves.
class Battlements : public engine::Component, public IDestroyed, public IRecovery {
public:
    engine::Ref<engine::Object> destructionPrefab; ///< template of the debris
    engine::Ref<engine::Object> recoveryPrefabVFX; ///< template of particles; the section reappears afterwards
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
