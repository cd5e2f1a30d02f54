#pragma once

#include "framework/core/ComponentMover.h"
#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"

namespace games::space {

/// A ship that flies past in the background. It has a random look, and sways a little. A ComponentMover on the same
/// object moves it.
class Spaceship : public flight::Base, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    std::vector<engine::Ref<engine::Object>> shipsTypes; ///< possible looks; the last of several is never shown
    bool playOnEntered = false; ///< if true, starts when the game is entered; otherwise the scene must call Play()

    void SetSpeed(float speed) { Mover().SetSpeed(speed); }
    void Play() override;
    void Stop() override;

    void OnGameEntered() override;
    void OnGameTick(float) override;

private:
    framework::core::ComponentMover& Mover() const { return *Get<framework::core::ComponentMover>(); }

    engine::Ref<engine::Object> current; ///< the look that is visible

    BOOST_DESCRIBE_CLASS(Spaceship, (Base), (shipsTypes, playOnEntered), (), ())
};

} // namespace games::space
