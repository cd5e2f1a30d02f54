#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Counts down once, then raises OnStop.
class ReverseStopwatch : public engine::Component {
public:
    engine::Event<> OnStop;

    float CurrentTime() const { return currentTime; } ///< seconds left
    void Enable(float startTime) {
        StopAllRoutines();
        currentTime = startTime;
        StartRoutine(CountDown());
    }

private:
    engine::Routine CountDown() {
        while (currentTime > 0) {
            currentTime -= engine::Clock::Get().Delta();
            co_await engine::NextFrame();
        }
        OnStop();
    }

    float currentTime = 0;

    BOOST_DESCRIBE_CLASS(ReverseStopwatch, (Component), (OnStop), (), ())
};

} // namespace games::defense
