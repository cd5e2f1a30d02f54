#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/SceneLoad.h"

namespace game_host {

/// Waits on the scheduler's clock: it stands still while the routine is paused.
struct CoroutineSystemWaitForSeconds {
    explicit CoroutineSystemWaitForSeconds(double seconds) : Seconds(seconds) {}
    double Seconds;
};

/// A function that runs over several frames on the game's own scheduler. It may co_await
///
///     NextFrame()                         its next step comes in the next frame
///     CoroutineSystemWaitForSeconds(1.5)  in the first frame in which so much time has passed
///     Until(ready), a SceneLoad           in the first later frame in which that is done
///     a routine that a component runs     when that has ended
///     another GameRoutine                 runs it first, from the next frame on
///
/// The engine's own timed waits don't compile here: they know no pause.
class GameRoutine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    /// What the last step asked to wait for; with nothing set, the next frame.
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

    explicit operator bool() const { return bool(handle); } ///< false once it was handed on

    /// One step. Nothing when there was none left. What the step throws arrives here, and was its last.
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
