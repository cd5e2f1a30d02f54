#pragma once

#include "games/defense/castle/Battlements.h"

namespace games::defense {

/// The castle wall. A random section collapses whenever the castle is hit, and one is rebuilt whenever the player gains
/// points.
class CustleDestructionSystem : public engine::Component, public IDestroyed, public IRecovery {
public:
    std::vector<engine::Ref<Battlements>> battlements; ///< all sections of the wall, without duplicates
    /// The components that raise OnDestructionEvent and OnRecoveryEvent. If a reference is null, the component on this
    /// object is used.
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
    /// Returns null if there is no such section.
    Battlements* PickRandomSection(bool isDestroyed) const;

    BOOST_DESCRIBE_CLASS(CustleDestructionSystem, (Component), (battlements, iHaveDestructionEvent, iHaveRecoveryEvent),
                         (), ())
};

} // namespace games::defense
