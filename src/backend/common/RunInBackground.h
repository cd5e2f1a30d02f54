#pragma once

#include "backend/interfaces/Error.h"

#include <functional>

namespace backend {

/// Runs `work` on a worker thread, because it may block, for example on the network. Then calls `done` on the main
/// thread, with an error if `work` has thrown.
void RunInBackground(std::function<void()> work, Done done);

} // namespace backend
