#pragma once

#include "engine/core/DateTime.h"
#include "game_host/core/GameComponent.h"

namespace games::defense {

/// Provides the time of day in the game.
class IManageTime {
public:
    virtual ~IManageTime() = default;
    virtual engine::DateTime CurentTime() const = 0;

    double HourOfDay() const {
        const auto now = CurentTime();
        return double(now.Ticks() - now.Date().Ticks()) / double(engine::DateTime::ticksPerSecond) / 3600;
    }
};

/// A clock that is set to startHour when the game starts, and runs faster than real time.
class TimeController : public game_host::GameComponent, public IManageTime {
public:
    float timeMultiplier = 60; ///< game seconds per real second
    float startHour = 8;

    engine::DateTime CurentTime() const override { return currenTime; }

    void OnGameEntered() override;
    void OnGameTick(float seconds) override { currenTime = currenTime.AddSeconds(seconds * timeMultiplier); }

private:
    engine::DateTime currenTime;

    BOOST_DESCRIBE_CLASS(TimeController, (GameComponent), (timeMultiplier, startHour), (), ())
};

} // namespace games::defense
