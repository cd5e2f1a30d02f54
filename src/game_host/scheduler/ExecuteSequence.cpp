#include "game_host/scheduler/ExecuteSequence.h"

#include "engine/core/Log.h"

namespace game_host {

void ExecuteSequence::StartExecute() {
    if (steps.empty())
        return;
    next = 0;
    ExecuteNext();
}

void ExecuteSequence::ExecuteNext() {
    while (next < steps.size() && !forceStop) {
        auto& step = steps[next++];
        if (step.coroutine) {
            runner->StartRoutine(ExecuteRoutine(step.coroutine));
            return;
        }
        step.method();
    }
    engine::Log::Info(next < steps.size() ? "[ExecuteSequenceBase][CallNext] Need force stop"
                                          : "[ExecuteSequenceBase][CallNext] All done");
    OnEnd();
}

engine::Routine ExecuteSequence::ExecuteRoutine(RoutineFactory coroutine) {
    co_await coroutine();
    ExecuteNext();
}

} // namespace game_host
