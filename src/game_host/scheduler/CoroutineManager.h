#pragma once

#include "game_host/scheduler/CoroutineProcessor.h"
#include "game_host/scheduler/CoroutineTimeProvider.h"

#include <list>

namespace game_host {

/// Advances each of the game's coroutines by one step per frame, in the order in which they were started. A coroutine
/// ends when the `target` for which it was started is destroyed. Coroutines also run while the game clock is paused.
class CoroutineManager : public engine::LifetimeTracked {
public:
    using Processor = std::shared_ptr<CoroutineProcessor>;
    using HandlerError = std::function<void(std::exception_ptr)>;

    explicit CoroutineManager(CoroutineTimeProvider& timeProvider);

    /// Raised for each exception of a coroutine, after its `handlerError` was called. If this event has no handler, the
    /// exception is logged, and the coroutines after the failed one don't run in this frame.
    engine::Event<std::exception_ptr> OnError;

    /// Starts a coroutine. In each frame, it runs after the coroutines that were started earlier. If another coroutine
    /// calls this function, the new one already runs in the same frame.
    Processor StartCoroutine(const engine::LifetimeTracked& target, GameRoutine routine,
                             HandlerError handlerError = {});
    /// Starts a coroutine that runs directly before the coroutine `before` in each frame. Throws std::invalid_argument
    /// if this manager doesn't run `before`.
    Processor StartCoroutineBefore(const engine::LifetimeTracked& target, GameRoutine routine, const Processor& before,
                                   HandlerError handlerError = {});

    static Processor CreateProcessor(GameRoutine routine); ///< creates a processor for StartProcessorImmediate()
    /// Runs a coroutine to completion before returning. Timed waits end at once. The coroutine must not wait for a
    /// condition that can only be met in a later frame.
    static void StartProcessorImmediate(const Processor& processor, const HandlerError& handlerError = {});

    void StopAllCoroutinesForTarget(const engine::LifetimeTracked& target);
    void StopAllCoroutines();

private:
    struct Entry {
        const engine::LifetimeTracked* target;
        std::weak_ptr<void> lifetime;
        HandlerError handlerError;
        Processor processor;
    };
    using Entries = std::list<Entry>;

    Processor Insert(Entries::iterator place, const engine::LifetimeTracked& target, GameRoutine routine,
                     HandlerError handlerError);
    void HandleFrameUpdate(float seconds);
    void Step(Entry& entry, float seconds);

    Entries coroutines;
};

} // namespace game_host
