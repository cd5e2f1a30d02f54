#pragma once

#include "games/defense/castle/Battlements.h"

namespace games::defense {

/// The wall: loses a piece whenever the castle is hit, and regains one whenever the player gains points.
class CustleDestructionSystem : public engine::Component, public IDestroyed, public IRecovery {
public:
    std::vector<engine::Ref<Battlements>> battlements; ///< without duplicates
    engine::Ref<IHaveDestructionEvent> iHaveDestructionEvent; ///< null: this object's, as for the next one
    engine::Ref<IHaveRecoveryEvent> iHaveRecoveryEvent;

    void DestroyObject() override;
    void RecoveryObject() override;
    void RecoveryAll();

    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override { RecoveryAll(); }
    void OnDisabled() override;

private:
    Battlements* PickOne(bool isDestroyed) const; ///< a random one in that state, or null

    BOOST_DESCRIBE_CLASS(CustleDestructionSystem, (Component), (battlements, iHaveDestructionEvent, iHaveRecoveryEvent),
                         (), ())
};

} // namespace games::defense
