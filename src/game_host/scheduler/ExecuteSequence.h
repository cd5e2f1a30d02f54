#pragma once

#include "engine/core/Log.h"
#include "game_host/scheduler/CoroutineManager.h"

namespace game_host {

/// Runs steps one after another. Each step is a function or a coroutine. If a function throws an exception, the
/// sequence ends without raising OnEnd. If a coroutine does, ExecuteSequenceMono ends too, but ExecuteSequenceCM
/// continues with the next step.
template <class RoutineType>
class ExecuteSequenceBase : public engine::LifetimeTracked {
public:
    using RoutineFactory = std::function<RoutineType()>;

    virtual ~ExecuteSequenceBase() = default;

    engine::Event<> OnEnd;

    void AddAction(std::function<void()> action) { steps.push_back({std::move(action), {}}); }
    void AddRoutine(RoutineFactory routine) { steps.push_back({{}, std::move(routine)}); }
    void StartExecute() { ///< does nothing if there are no steps
        if (steps.empty())
            return;
        next = 0;
        ExecuteNext();
    }
    /// Ends the sequence before its next step. The sequence can't be restarted.
    void SetNeedStop() { forceStop = true; }

protected:
    virtual void StartExecuteCoroutine(RoutineType routine) = 0;

private:
    struct Step {
        std::function<void()> method;
        RoutineFactory coroutine;
    };

    void ExecuteNext() {
        while (next < steps.size() && !forceStop) {
            auto& step = steps[next++];
            if (step.coroutine)
                return StartExecuteCoroutine(ExecuteRoutine(step.coroutine));
            step.method();
        }
        engine::Log::Info(next < steps.size() ? "[ExecuteSequenceBase][CallNext] Need force stop"
                                              : "[ExecuteSequenceBase][CallNext] All done");
        OnEnd();
    }
    RoutineType ExecuteRoutine(RoutineFactory coroutine) {
        co_await coroutine();
        ExecuteNext();
    }

    std::vector<Step> steps;
    size_t next = 0;
    bool forceStop = false;
};

/// A sequence whose coroutines run on a component, and stop when the component is destroyed.
class ExecuteSequenceMono : public ExecuteSequenceBase<engine::Routine> {
public:
    explicit ExecuteSequenceMono(engine::Component& runner) : runner(&runner) {}

private:
    void StartExecuteCoroutine(engine::Routine routine) override { runner->StartRoutine(std::move(routine)); }

    engine::Ref<engine::Component> runner;
};

/// A sequence whose coroutines run on the game's scheduler, and stop when the sequence is destroyed.
class ExecuteSequenceCM : public ExecuteSequenceBase<GameRoutine> {
public:
    explicit ExecuteSequenceCM(CoroutineManager& scheduler) : scheduler(&scheduler) {}

private:
    void StartExecuteCoroutine(GameRoutine routine) override { scheduler->StartCoroutine(*this, std::move(routine)); }

    engine::Ref<CoroutineManager> scheduler;
};

} // namespace game_host
