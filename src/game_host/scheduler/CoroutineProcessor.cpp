#include "game_host/scheduler/CoroutineProcessor.h"

#include "engine/core/EnumNames.h"

namespace game_host {

using enum CoroutineState;

CoroutineWrongStateException::CoroutineWrongStateException(CoroutineState from, CoroutineState to)
    : std::logic_error("Can't change coroutine state from " + engine::EnumName(from) + " to " + engine::EnumName(to)) {}

void CoroutineProcessor::SetState(CoroutineState value) {
    if (state == value)
        return;
    state = value;
    OnStateChange(value);
    if (value == Completed)
        OnComplete(*this);
}

void CoroutineProcessor::PauseOrResume(CoroutineState to) {
    if (IsCompleted())
        throw CoroutineWrongStateException(state, to);
    SetState(to);
}

void CoroutineProcessor::Update(float seconds) {
    if (state == Paused || IsCompleted())
        return;
    state = InProgress;
    if (ContinueWaiting(seconds))
        return;
    wait = {};
    auto next = routine.Advance();
    if (!next) {
        state = Completed;
        return;
    }
    wait = std::move(*next);
    if (wait.nested)
        nested = std::make_unique<CoroutineProcessor>(std::move(*wait.nested));
}

bool CoroutineProcessor::ContinueWaiting(float seconds) {
    if (nested) {
        nested->Update(seconds);
        if (!nested->IsCompleted())
            return true;
        nested.reset();
    }
    if (wait.seconds) {
        *wait.seconds -= seconds;
        return *wait.seconds > 0;
    }
    return wait.ready && !wait.ready();
}

} // namespace game_host
