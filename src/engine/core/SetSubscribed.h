#pragma once

#include "engine/core/Event.h"

#include <type_traits>

namespace engine {

/// Subscribes the handler if `subscribed` is true, otherwise unsubscribes it. Subscribing again doesn't add it twice.
template <class... Args>
void SetSubscribed(Event<Args...>& event, const std::type_identity_t<Callback<Args...>>& handler, bool subscribed) {
    if (subscribed)
        event.AddUnique(handler);
    else
        event.Remove(handler);
}

} // namespace engine
