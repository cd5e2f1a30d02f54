#pragma once

#include "engine/core/Log.h"
#include "engine/scene/Object.h"

namespace engine {

/// Calls a callback or raises an event of the component. If this throws, logs the exception as a fault with the
/// component's type and path.
template <class Work>
void Guarded(const Component& component, std::string_view callback, Work&& work,
             Log::Place place = Log::Place::current()) {
    try {
        work();
    } catch (...) {
        Log::Fault(component.GetType().name + "." + std::string(callback) + " of " + component.GetObject().Path() +
                       ": " + ErrorText(),
                   place);
    }
}

} // namespace engine
