#pragma once

#include "engine/core/Event.h"

#include <type_traits>

namespace engine {

/// Subscribes the handler if `follow` is true, otherwise unsubscribes it. Subscribing again doesn't add it twice.
template <class... Args>
void Follow(Event<Args...>& event, const std::type_identity_t<Callback<Args...>>& handler, bool follow) {
    if (follow)
        event.AddOnce(handler);
    else
        event.Remove(handler);
}

} // namespace engine
