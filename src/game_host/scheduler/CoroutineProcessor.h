#pragma once

#include "engine/core/Event.h"
#include "game_host/scheduler/GameRoutine.h"

#include <boost/describe.hpp>

#include <stdexcept>

namespace game_host {

enum class CoroutineState { NotStarted = 0, InProgress = 1, Paused = 2, Completed = 3 };
BOOST_DESCRIBE_ENUM(CoroutineState, NotStarted, InProgress, Paused, Completed)

/// A completed routine was to be paused or resumed.
class CoroutineWrongStateException : public std::logic_error {
public:
    CoroutineWrongStateException(CoroutineState from, CoroutineState to);
};

/// A routine on the scheduler: steps it, frame by frame, and can hold or end it.
class CoroutineProcessor {
public:
    explicit CoroutineProcessor(GameRoutine routine) : routine(std::move(routine)) {}

    engine::Event<CoroutineState> OnStateChange; ///< set from outside, not by the routine's own start and end
    engine::Event<CoroutineProcessor&> OnComplete; ///< likewise

    CoroutineState State() const { return state; }
    void SetState(CoroutineState value);
    bool IsCompleted() const { return state == CoroutineState::Completed; }

    void Stop() { SetState(CoroutineState::Completed); }
    void Pause() { HoldOrGoOn(CoroutineState::Paused); } ///< throws CoroutineWrongStateException
    void Resume() { HoldOrGoOn(CoroutineState::InProgress); } ///< likewise

    /// This frame's step, unless it still waits. An exception of the routine arrives here.
    void Update(float seconds);

private:
    void HoldOrGoOn(CoroutineState to);
    bool IsWaiting(float seconds);

    GameRoutine routine;
    CoroutineState state = CoroutineState::NotStarted;
    GameRoutine::Wait wait;
    std::unique_ptr<CoroutineProcessor> nested;
};

} // namespace game_host
