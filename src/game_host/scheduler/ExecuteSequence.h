#pragma once

#include "engine/scene/Component.h"

namespace game_host {

/// Steps one after the other, each an action or a routine. An error ends the sequence where it happens.
class ExecuteSequence {
public:
    using RoutineFactory = std::function<engine::Routine()>;

    /// Routines run on the component, and stop with it.
    explicit ExecuteSequence(engine::Component& runner) : runner(&runner) {}

    engine::Event<> OnEnd;

    void AddAction(std::function<void()> action) { steps.push_back({std::move(action), {}}); }
    void AddRoutine(RoutineFactory routine) { steps.push_back({{}, std::move(routine)}); }
    void StartExecute(); ///< does nothing without steps
    void SetNeedStop() { forceStop = true; } ///< ends before the next step, and so does any later start

private:
    struct Step {
        std::function<void()> method;
        RoutineFactory coroutine;
    };

    void ExecuteNext();
    engine::Routine ExecuteRoutine(RoutineFactory coroutine);

    engine::Ref<engine::Component> runner;
    std::vector<Step> steps;
    size_t next = 0;
    bool forceStop = false;
};

} // namespace game_host
