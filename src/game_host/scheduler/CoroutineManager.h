#pragma once

#include "game_host/scheduler/CoroutineProcessor.h"
#include "game_host/scheduler/CoroutineTimeProvider.h"

#include <list>

namespace game_host {

/// Runs the game's routines: each makes one step a frame, in the order in which they were started. A routine ends with
/// its target. It goes on while the game clock is held.
class CoroutineManager : public engine::Tracked {
public:
    using Processor = std::shared_ptr<CoroutineProcessor>;
    using HandlerError = std::function<void(std::exception_ptr)>;

    explicit CoroutineManager(CoroutineTimeProvider& timeProvider);

    /// Without a handler here or above, an error is logged, and the routines behind it miss that frame.
    engine::Event<std::exception_ptr> OnError;

    /// The first step comes when the frame reaches it: in this one, if a routine starts it.
    Processor StartCoroutine(const engine::Tracked& target, GameRoutine routine, HandlerError handlerError = {});
    /// Runs ahead of the other one in each frame; throws std::invalid_argument when that isn't listed.
    Processor StartCoroutineBefore(const engine::Tracked& target, GameRoutine routine, const Processor& before,
                                   HandlerError handlerError = {});

    /// A routine that needs no later frame, from its start to its end within the call.
    static Processor CreateProcessor(GameRoutine routine);
    static void StartProcessorImmediate(const Processor& processor, const HandlerError& handlerError = {});

    void StopAllCoroutinesForTarget(const engine::Tracked& target);
    void StopAllCoroutines();

private:
    struct Entry {
        const engine::Tracked* target;
        std::weak_ptr<void> lifetime;
        HandlerError handlerError;
        Processor processor;
    };
    using Entries = std::list<Entry>;

    Processor Insert(Entries::iterator place, const engine::Tracked& target, GameRoutine routine,
                     HandlerError handlerError);
    void HandleFrameUpdate(float seconds);
    void Step(Entry& entry, float seconds);

    Entries coroutines;
};

} // namespace game_host
