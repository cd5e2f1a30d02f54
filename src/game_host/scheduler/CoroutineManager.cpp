#include "game_host/scheduler/CoroutineManager.h"

#include <algorithm>

namespace game_host {

CoroutineManager::CoroutineManager(CoroutineTimeProvider& timeProvider) {
    timeProvider.OnUpdate.Add({this, &CoroutineManager::HandleFrameUpdate});
}

CoroutineManager::Processor CoroutineManager::StartCoroutine(const engine::LifetimeTracked& target, GameRoutine routine,
                                                             HandlerError handlerError) {
    return Insert(coroutines.end(), target, std::move(routine), std::move(handlerError));
}

CoroutineManager::Processor CoroutineManager::StartCoroutineBefore(const engine::LifetimeTracked& target,
                                                                   GameRoutine routine, const Processor& before,
                                                                   HandlerError handlerError) {
    auto place = std::ranges::find(coroutines, before, &Entry::processor);
    if (place == coroutines.end())
        throw std::invalid_argument("There's no such element in coroutines list: before");
    return Insert(place, target, std::move(routine), std::move(handlerError));
}

CoroutineManager::Processor CoroutineManager::Insert(Entries::iterator place, const engine::LifetimeTracked& target,
                                                     GameRoutine routine, HandlerError handlerError) {
    auto processor = CreateProcessor(std::move(routine));
    coroutines.insert(place, {&target, target.Lifetime(), std::move(handlerError), processor});
    return processor;
}

CoroutineManager::Processor CoroutineManager::CreateProcessor(GameRoutine routine) {
    if (!routine)
        throw std::invalid_argument("parameter 'enumerator'");
    return std::make_shared<CoroutineProcessor>(std::move(routine));
}

void CoroutineManager::StartProcessorImmediate(const Processor& processor, const HandlerError& handlerError) {
    try {
        while (!processor->IsCompleted())
            processor->Update(std::numeric_limits<float>::infinity()); // ends timed waits at once
    } catch (...) {
        if (!handlerError)
            throw;
        handlerError(std::current_exception());
    }
}

void CoroutineManager::StopAllCoroutinesForTarget(const engine::LifetimeTracked& target) {
    for (auto& entry : coroutines)
        if (entry.target == &target)
            entry.processor->Stop();
}

void CoroutineManager::StopAllCoroutines() {
    for (auto& entry : coroutines)
        entry.processor->Stop();
}

void CoroutineManager::HandleFrameUpdate(float seconds) {
    for (auto entry = coroutines.begin(); entry != coroutines.end();) {
        if (entry->lifetime.expired())
            entry->processor->Stop();
        else
            Step(*entry, seconds);
        // The step may have added coroutines at the end of the list. They run in this frame too.
        entry = entry->processor->IsCompleted() ? coroutines.erase(entry) : std::next(entry);
    }
}

void CoroutineManager::Step(Entry& entry, float seconds) {
    try {
        entry.processor->Update(seconds);
    } catch (...) {
        auto error = std::current_exception();
        if (entry.handlerError)
            entry.handlerError(error);
        if (!OnError.HasHandlers())
            throw;
        OnError(error);
    }
}

} // namespace game_host
