#pragma once

#include "engine/core/Log.h"
#include "engine/scene/Object.h"

namespace engine {

/// Calls a callback or raises an event of the component. If this throws, logs the exception as a fault with the
/// component's type and path.
template <class Work>
void RunGuarded(const Component& component, std::string_view callback, Work&& work,
                Log::Location location = Log::Location::current()) {
    try {
        work();
    } catch (...) {
        Log::Fault(component.GetType().name + "." + std::string(callback) + " of " + component.GetObject().Path() +
                       ": " + ErrorText(),
                   location);
    }
}

} // namespace engine
