#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/SceneLoad.h"

namespace game_host {

/// Waits for some seconds, which don't pass while the coroutine is paused.
struct CoroutineSystemWaitForSeconds {
    explicit CoroutineSystemWaitForSeconds(double seconds) : Seconds(seconds) {}
    double Seconds;
};

/// A coroutine that runs over several frames on the game's scheduler. It may co_await
///
///     NextFrame()                         continues in the next frame
///     CoroutineSystemWaitForSeconds(1.5)  continues in the first frame after this time
///     Until(ready)                        continues in the first later frame in which ready() returns true
///     a SceneLoad                         continues in the first later frame in which the scene is loaded
///     a routine that a component runs     continues when the routine has ended
///     another GameRoutine                 runs it first, from the next frame on
///
/// The engine's own timed waits don't compile here, because they would continue during a pause.
class GameRoutine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    /// Condition for the next step. If no member is set, the next step runs in the next frame.
    struct Wait {
        std::optional<double> seconds;
        std::function<bool()> ready;
        std::shared_ptr<GameRoutine> nested;
    };

    GameRoutine(GameRoutine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    GameRoutine& operator=(GameRoutine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~GameRoutine() {
        if (handle)
            handle.destroy();
    }

    explicit operator bool() const { return bool(handle); } ///< false if it was moved from

    /// Runs one step. Returns nullopt after the last one. If the step throws, the coroutine has ended, and the caller
    /// receives the exception.
    std::optional<Wait> Advance();

private:
    explicit GameRoutine(Handle handle) : handle(handle) {}
    Handle handle;
};

struct GameRoutine::promise_type {
    Wait wait;
    std::exception_ptr error;

    GameRoutine get_return_object() { return GameRoutine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    std::suspend_always await_transform(engine::NextFrame) { return {}; }
    std::suspend_always await_transform(CoroutineSystemWaitForSeconds time);
    std::suspend_always await_transform(engine::Until until);
    std::suspend_always await_transform(std::shared_ptr<engine::SceneLoad> load);
    std::suspend_always await_transform(engine::RoutineHandle routine);
    std::suspend_always await_transform(GameRoutine routine);
};

} // namespace game_host
