#pragma once

#include "engine/core/Event.h"

namespace framework {

/// An announcement that parts of the application make to others they don't know: Add a handler, Remove it, Raise.
template <class... Args>
using Signal = engine::Event<Args...>;

} // namespace framework
