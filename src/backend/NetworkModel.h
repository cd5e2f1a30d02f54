#pragma once

#include "backend/interfaces/Backend.h"

#include <functional>
#include <string>

namespace backend {

/// Simulated network conditions for one call.
struct NetworkConditions {
    double delay = 0; ///< in seconds
    Error error{};
};

/// Returns the network conditions for a backend call, such as "SignIn" or "ReadChildren". Called again after the
/// returned delay, because the network may have changed. The backend call fails if this second result contains an
/// error. Main thread only.
using NetworkModel = std::function<NetworkConditions(const std::string& call)>;

/// Wraps a backend, so that `network` can delay its calls or make them fail. Calls keep their order. Calls that need no
/// network aren't affected: sign-out, CurrentUser(), analytics, and settings that were already fetched.
Backend WithNetworkModel(const Backend& backend, NetworkModel network);

/// The network model of the simulated phone. Returns the delay of `call` if the phone's network is slow, or an error if
/// it is off. Calls that only read or write records also succeed offline, because the records are stored on this
/// machine.
NetworkConditions PhoneNetworkConditions(const std::string& call);

} // namespace backend
