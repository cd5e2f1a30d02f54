#pragma once

#include "framework/core/ComponentMover.h"
#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"

namespace games::planes {

/// An object that the balloon collects. Its appearance depends on the balloon's upgrade level when the object appears.
class Item : public flight::Base,
             public framework::core::IPoolable,
             public framework::core::IPlayable,
             public framework::core::IAidable,
             public framework::core::ICollectable {
public:
    /// Appearances of this object: the first one at the start of the game, the next one after each upgrade of the
    /// balloon.
    std::vector<engine::Ref<engine::Object>> States;

    void SetGrade(int grade);
    void SetAid(int points) { aid = points; }
    void SetEndX(float x) { endX = x; }
    void SetSpeed(float speed) { Mover().SetSpeed(speed); }

    int Aid() const override { return aid; }
    void Play() override;
    void Stop() override;
    void Collect() override { Stop(); }

    void OnGameTick(float) override;

private:
    framework::core::ComponentMover& Mover() const { return *Get<framework::core::ComponentMover>(); }

    int aid = 0;
    float endX = 0;

    BOOST_DESCRIBE_CLASS(Item, (Base), (States), (), ())
};

} // namespace games::planes
