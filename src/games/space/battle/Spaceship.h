#pragma once

#include "framework/core/ComponentMover.h"
#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"

namespace games::space {

/// A ship that flies past in the background. It has a random appearance, and sways a little. A ComponentMover on the
/// same object moves it.
class Spaceship : public flight::Base, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    /// The ship's possible appearances, one of which is selected at random. If there are several, the last element is
    /// never selected, so list the last appearance twice.
    std::vector<engine::Ref<engine::Object>> shipsTypes;
    /// If false, the ship doesn't fly until another component calls Play().
    bool flyOnGameStart = false;

    void SetSpeed(float speed) { Mover().SetSpeed(speed); }
    void Play() override;
    void Stop() override;

    void OnGameEntered() override;
    void OnGameTick(float) override;

private:
    framework::core::ComponentMover& Mover() const { return *Get<framework::core::ComponentMover>(); }

    engine::Ref<engine::Object> current; ///< the element of shipsTypes that is visible

    BOOST_DESCRIBE_CLASS(Spaceship, (Base), (shipsTypes, flyOnGameStart), (), ())
};

} // namespace games::space
