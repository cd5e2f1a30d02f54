#pragma once

#include "games/defense/castle/Battlements.h"

namespace games::defense {

/// The wall: loses a piece whenever an enemy gets through, and regains one with the player's points.
class CustleDestructionSystem : public engine::Component, public IDestroyed, public IRecovery {
public:
    std::vector<engine::Ref<Battlements>> battlements; ///< each once
    engine::Ref<IHaveDestructionEvent> iHaveDestructionEvent; ///< none: on this object, as the other one
    engine::Ref<IHaveRecoveryEvent> iHaveRecoveryEvent;

    void DestroyObject() override;
    void RecoveryObject() override;
    void RecoveryAll();

    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override { RecoveryAll(); }
    void OnDisabled() override;

private:
    Battlements* PickOne(bool isDestroyed) const; ///< any in that state, or none

    BOOST_DESCRIBE_CLASS(CustleDestructionSystem, (Component), (battlements, iHaveDestructionEvent, iHaveRecoveryEvent),
                         (), ())
};

} // namespace games::defense
