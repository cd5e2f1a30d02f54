#pragma once

#include "engine/core/Event.h"

namespace framework {

/// An event between parts of the application that don't know each other. Use Add, Remove and Raise.
template <class... Args>
using Signal = engine::Event<Args...>;

} // namespace framework
