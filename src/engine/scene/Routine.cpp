#include "engine/scene/Routine.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"

namespace engine {

RunningRoutine::RunningRoutine(Routine routine) {
    stack.push_back(std::exchange(routine.handle, nullptr));
}
RunningRoutine::~RunningRoutine() {
    Clear();
}

void RunningRoutine::Clear() {
    while (!stack.empty()) {
        auto last = stack.back();
        stack.pop_back();
        last.destroy();
    }
}

void RunningRoutine::Stop() {
    if (running)
        stopped = true;
    else
        Clear();
}

bool RunningRoutine::IsReady(Phase phase) const {
    auto& clock = Clock::Get();
    if (phase != waitPhase)
        return false;
    if (phase == Phase::EndOfFrame)
        return true;
    return clock.FrameCount() > waitStartFrame && clock.Time() >= waitEndTime && clock.Seconds() >= waitEndRealTime &&
           (!waitCondition || waitCondition());
}

void RunningRoutine::Step(Phase phase) {
    if (running || stack.empty())
        return;
    bool ready = false;
    running = true;
    stopped |= !RunGuarded("The wait condition of a routine failed", [&] { ready = IsReady(phase); });
    running = false;
    if (stopped)
        Clear();
    else if (ready)
        Resume();
}

void RunningRoutine::Resume() {
    running = true;
    std::exception_ptr error;
    while (!stack.empty() && !stopped) {
        auto current = stack.back();
        size_t depth = stack.size();
        current.promise().runner = this;
        current.resume();
        if (stack.size() > depth)
            continue;
        if (!current.done())
            break;
        error = current.promise().error;
        current.destroy();
        stack.pop_back();
        if (!stack.empty())
            stack.back().promise().error = std::exchange(error, nullptr);
    }
    running = false;
    if (stopped)
        Clear();
    if (error)
        Log::Fault("A routine failed: " + ErrorText(error));
}

void RunningRoutine::SetWait(Phase phase, double seconds, double realSeconds, std::function<bool()> ready) {
    auto& clock = Clock::Get();
    waitPhase = phase;
    waitStartFrame = clock.FrameCount();
    waitEndTime = seconds > 0 ? clock.Time() + seconds : 0;
    waitEndRealTime = realSeconds > 0 ? clock.Seconds() + realSeconds : 0;
    waitCondition = std::move(ready);
}

using Phase = RunningRoutine::Phase;

std::suspend_always Routine::promise_type::await_transform(NextFrame) {
    runner->SetWait(Phase::Frame, 0, 0, nullptr);
    return {};
}
std::suspend_always Routine::promise_type::await_transform(Seconds wait) {
    runner->SetWait(Phase::Frame, wait.seconds, 0, nullptr);
    return {};
}
std::suspend_always Routine::promise_type::await_transform(RealSeconds wait) {
    runner->SetWait(Phase::Frame, 0, wait.seconds, nullptr);
    return {};
}
std::suspend_always Routine::promise_type::await_transform(EndOfFrame) {
    runner->SetWait(Phase::EndOfFrame, 0, 0, nullptr);
    return {};
}
std::suspend_always Routine::promise_type::await_transform(Until wait) {
    runner->SetWait(Phase::Frame, 0, 0, std::move(wait.ready));
    return {};
}

Routine::promise_type::Nested Routine::promise_type::await_transform(Routine routine) {
    runner->stack.push_back(std::exchange(routine.handle, nullptr));
    return {*this};
}

} // namespace engine
