#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/SceneLoad.h"

namespace game_host {

/// Waits for this number of seconds. Time during which the coroutine is paused doesn't count.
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
///     an engine::RoutineHandle            continues when this routine has ended
///     another GameRoutine                 starts that routine in the next frame, and continues when it has ended
///
/// The engine's own timed waits don't compile here, because they also count the time during which the coroutine is
/// paused.
class GameRoutine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    /// What the coroutine waits for. If no member is set, it continues in the next frame.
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

    explicit operator bool() const { return bool(handle); } ///< false if the coroutine was moved to another GameRoutine

    /// Runs the coroutine until its next co_await, and returns what it waits for. Returns nullopt if the coroutine has
    /// ended. An exception ends the coroutine and is rethrown.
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
