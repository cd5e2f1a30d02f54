#pragma once

#include "engine/core/Callback.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

// What a routine can wait for with co_await. Each returns nothing: read results afterwards.

struct NextFrame {
    NextFrame() {}
};
/// The time of frames: a long one counts as a short one.
struct Seconds {
    explicit Seconds(double seconds) : seconds(seconds) {}
    double seconds;
};
/// All time, also that without frames.
struct RealSeconds {
    explicit RealSeconds(double seconds) : seconds(seconds) {}
    double seconds;
};
struct EndOfFrame {
    EndOfFrame() {}
};
/// Looks every frame, from the next one on.
struct Until {
    explicit Until(std::function<bool()> ready) : ready(std::move(ready)) {}
    std::function<bool()> ready;
};

/// A function that runs over several frames: it co_awaits, and a component starts it. The first step runs inside the
/// call that starts it.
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

/// A started routine with those it waits for. The world drives it.
class RunningRoutine {
public:
    enum class Phase { Frame, EndOfFrame };

    explicit RunningRoutine(Routine routine);
    ~RunningRoutine();

    void Start() { Resume(); }
    /// Goes on when the wait is over. An exception is logged and ends it.
    void Step(Phase phase);
    void Stop();
    bool IsDone() const { return stack.empty(); }

private:
    friend struct Routine::promise_type;
    void Resume();
    bool IsReady(Phase phase) const;
    void SetWait(Phase phase, double frames, double real, std::function<bool()> ready);
    void Clear();

    std::vector<Routine::Handle> stack;
    Phase waitPhase = Phase::Frame;
    uint64_t waitFrame = 0;
    double waitTime = 0;
    double waitReal = 0;
    std::function<bool()> waitReady;
    bool running = false;
    bool stopped = false;
};

/// Tells a running routine from others and stops it. Harmless when it has ended.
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
    /// Runs the other routine to its end first; its exception arrives here.
    Nested await_transform(Routine routine);
};

} // namespace engine
