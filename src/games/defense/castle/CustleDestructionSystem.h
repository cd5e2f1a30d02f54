#pragma once

#include "games/defense/castle/Battlements.h"

namespace games::defense {

/// The castle wall. A random section collapses whenever the castle is hit, and one is rebuilt whenever the player gains
/// points.
class CustleDestructionSystem : public engine::Component, public IDestroyed, public IRecovery {
public:
    std::vector<engine::Ref<Battlements>> battlements; ///< all sections of the wall, without duplicates
    /// If this or the next one is null, the component on this object is used.
    engine::Ref<IHaveDestructionEvent> iHaveDestructionEvent;
    engine::Ref<IHaveRecoveryEvent> iHaveRecoveryEvent;

    void DestroyObject() override;
    void RecoveryObject() override;
    void RecoveryAll();

    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override { RecoveryAll(); }
    void OnDisabled() override;

private:
    Battlements* PickOne(bool isDestroyed) const; ///< returns a random section in that state, or null if there is none

    BOOST_DESCRIBE_CLASS(CustleDestructionSystem, (Component), (battlements, iHaveDestructionEvent, iHaveRecoveryEvent),
                         (), ())
};

} // namespace games::defense
