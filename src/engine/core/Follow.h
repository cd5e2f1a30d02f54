#pragma once

#include "engine/core/Event.h"

#include <type_traits>

namespace engine {

/// Adds the handler, once however often it is asked for, or takes it out again.
template <class... Args>
void Follow(Event<Args...>& event, const std::type_identity_t<Callback<Args...>>& handler, bool follow) {
    if (follow)
        event.AddOnce(handler);
    else
        event.Remove(handler);
}

} // namespace engine
