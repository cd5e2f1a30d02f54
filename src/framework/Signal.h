#pragma once

#include "engine/core/Event.h"

namespace framework {

/// An event that connects modules which don't depend on each other.
template <class... Args>
using Signal = engine::Event<Args...>;

} // namespace framework
