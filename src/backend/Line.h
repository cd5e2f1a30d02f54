#pragma once

#include "backend/Backend.h"

#include <functional>
#include <string>

namespace backend {

/// What happens to a call on its way: it takes a while, and it may not arrive.
struct Passage {
    double delay = 0; ///< seconds
    Error error{};
};

/// Asked with the name of each call, "SignIn" or "ReadChildren", and again when its delay is over. Main thread.
using Line = std::function<Passage(const std::string& call)>;

/// The same backend at the other end of a line. Calls keep their order. What the phone can do by itself doesn't go over
/// it: signing out, asking who is signed in, reports, and settings that are already here.
Backend Behind(const Backend& backend, Line line);

/// What the phone's network does to calls. Without one, records can still be written and read: the phone keeps them.
Passage OverPhoneNetwork(const std::string& call);

} // namespace backend
