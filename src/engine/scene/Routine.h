#pragma once

#include "engine/core/Callback.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

// Conditions that a routine can wait for with co_await.

struct NextFrame {
    NextFrame() {}
};
/// Waits for this many seconds. A frame that takes longer than 0.1 s only counts as 0.1 s.
struct Seconds {
    explicit Seconds(double seconds) : seconds(seconds) {}
    double seconds;
};
/// Waits for this many seconds. Unlike Seconds, also counts the time while the application is paused, and counts long
/// frames in full.
struct RealSeconds {
    explicit RealSeconds(double seconds) : seconds(seconds) {}
    double seconds;
};
struct EndOfFrame {
    EndOfFrame() {}
};
/// Waits until `ready` returns true. Checks it once per frame, from the next frame on.
struct Until {
    explicit Until(std::function<bool()> ready) : ready(std::move(ready)) {}
    std::function<bool()> ready;
};

/// A coroutine that runs over several frames. Component::StartRoutine() starts it, and runs it up to its first
/// co_await.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle)
            handle.destroy();
    }

private:
    friend class RunningRoutine;
    explicit Routine(Handle handle) : handle(handle) {}
    Handle handle;
};

/// A started routine, with the nested routines that it waits for. World::RunFrame() resumes it.
class RunningRoutine {
public:
    enum class Phase { Frame, EndOfFrame };

    explicit RunningRoutine(Routine routine);
    ~RunningRoutine();

    void Start() { Resume(); }
    /// Resumes the routine if its wait is over. An exception is logged and ends the routine.
    void Step(Phase phase);
    void Stop();
    bool IsDone() const { return stack.empty(); }

private:
    friend struct Routine::promise_type;
    void Resume();
    bool IsReady(Phase phase) const;
    void SetWait(Phase phase, double seconds, double realSeconds, std::function<bool()> ready);
    void Clear();

    std::vector<Routine::Handle> stack;
    Phase waitPhase = Phase::Frame;
    uint64_t waitStartFrame = 0;
    double waitEndTime = 0;
    double waitEndRealTime = 0;
    std::function<bool()> waitCondition;
    bool running = false;
    bool stopped = false;
};

/// Identifies a started routine, to query or stop it. Safe to use after the routine has ended.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::weak_ptr<RunningRoutine> routine) : routine(std::move(routine)) {}
    bool IsRunning() const {
        auto running = routine.lock();
        return running && !running->IsDone();
    }
    void Stop() {
        if (auto running = routine.lock())
            running->Stop();
    }

private:
    std::weak_ptr<RunningRoutine> routine;
};

struct Routine::promise_type {
    RunningRoutine* runner = nullptr;
    std::exception_ptr error;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    std::suspend_always await_transform(NextFrame);
    std::suspend_always await_transform(Seconds wait);
    std::suspend_always await_transform(RealSeconds wait);
    std::suspend_always await_transform(EndOfFrame);
    std::suspend_always await_transform(Until wait);

    struct Nested {
        promise_type& promise;
        bool await_ready() noexcept { return false; }
        void await_suspend(Handle) noexcept {}
        void await_resume() {
            if (auto failed = std::exchange(promise.error, nullptr))
                std::rethrow_exception(failed);
        }
    };
    /// Runs another routine to completion, then continues. Rethrows the other routine's exception.
    Nested await_transform(Routine routine);
};

} // namespace engine
