#pragma once

#include "game_host/core/GameComponent.h"
#include "games/defense/castle/Events.h"

namespace games::defense {

/// Raises OnRecoveryEvent whenever the player gains points.
class RecoveryEventByAddPoint : public game_host::GameComponent, public IHaveRecoveryEvent {
public:
    void OnGameEntered() override {
        lastScore = Player().Points();
        Player().OnChanged.AddUnique({this, &RecoveryEventByAddPoint::OnPointChangedHandler});
    }

private:
    void OnPointChangedHandler() {
        const float before = std::exchange(lastScore, Player().Points());
        if (lastScore > before && IsActiveAndEnabled())
            OnRecoveryEvent();
    }

    float lastScore = 0;

    BOOST_DESCRIBE_CLASS(RecoveryEventByAddPoint, (GameComponent), (), (), ())
};

} // namespace games::defense
