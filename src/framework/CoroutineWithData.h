#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <memory>

namespace framework {

/// Starts a routine on a component and stores its result. The routine receives a reference to the result and writes to
/// it.
template <class T>
class CoroutineWithData {
public:
    CoroutineWithData(engine::Component& owner, std::function<engine::Routine(T&)> target)
        : target(std::move(target)), coroutine(owner.StartRoutine(Run(this->target, result))) {}

    const engine::RoutineHandle& Coroutine() const { return coroutine; }
    /// Returns the last value that the routine has written.
    const T& Result() const { return *result; }

private:
    /// Runs `target`. Shares ownership of the result, so that the routine can continue after this object is destroyed.
    static engine::Routine Run(std::function<engine::Routine(T&)> target, std::shared_ptr<T> result) {
        co_await target(*result);
    }

    std::shared_ptr<T> result = std::make_shared<T>();
    std::function<engine::Routine(T&)> target;
    engine::RoutineHandle coroutine;
};

} // namespace framework
