#pragma once

#include "engine/core/Event.h"
#include "game_host/scheduler/GameRoutine.h"

#include <boost/describe.hpp>

#include <stdexcept>

namespace game_host {

enum class CoroutineState { NotStarted = 0, InProgress = 1, Paused = 2, Completed = 3 };
BOOST_DESCRIBE_ENUM(CoroutineState, NotStarted, InProgress, Paused, Completed)

/// Thrown when a completed coroutine is paused or resumed.
class CoroutineWrongStateException : public std::logic_error {
public:
    CoroutineWrongStateException(CoroutineState from, CoroutineState to);
};

/// Runs a coroutine step by step, and can pause or stop it.
class CoroutineProcessor {
public:
    explicit CoroutineProcessor(GameRoutine routine) : routine(std::move(routine)) {}

    // SetState(), Stop(), Pause() and Resume() raise these events. Update() doesn't, even if the coroutine ends.

    engine::Event<CoroutineState> OnStateChange;
    engine::Event<CoroutineProcessor&> OnComplete; ///< raised if the new state is Completed

    CoroutineState State() const { return state; }
    void SetState(CoroutineState value);
    bool IsCompleted() const { return state == CoroutineState::Completed; }

    void Stop() { SetState(CoroutineState::Completed); }
    void Pause() { PauseOrResume(CoroutineState::Paused); } ///< throws CoroutineWrongStateException if completed
    void Resume() { PauseOrResume(CoroutineState::InProgress); } ///< throws CoroutineWrongStateException if completed

    /// Runs the next step, unless the coroutine is paused or still waiting. Rethrows the coroutine's exceptions.
    void Update(float seconds);

private:
    void PauseOrResume(CoroutineState to);
    bool ContinueWaiting(float seconds);

    GameRoutine routine;
    CoroutineState state = CoroutineState::NotStarted;
    GameRoutine::Wait wait;
    std::unique_ptr<CoroutineProcessor> nested;
};

} // namespace game_host
