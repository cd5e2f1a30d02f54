#pragma once

#include "framework/core/ComponentMover.h"
#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"

namespace games::space {

/// Flies past in the background, in one of several looks, and sways a little. Its own mover carries it.
class Spaceship : public flight::Base, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    std::vector<engine::Ref<engine::Object>> shipsTypes; ///< the last of several is never shown
    bool playOnEntered = false; ///< with the game; else somebody plays it

    void SetSpeed(float speed) { Mover().SetSpeed(speed); }
    void Play() override;
    void Stop() override;

    void OnGameEntered() override;
    void OnGameFrame(float) override;

private:
    framework::core::ComponentMover& Mover() const { return *Get<framework::core::ComponentMover>(); }

    engine::Ref<engine::Object> current; ///< the look that shows

    BOOST_DESCRIBE_CLASS(Spaceship, (Base), (shipsTypes, playOnEntered), (), ())
};

} // namespace games::space
