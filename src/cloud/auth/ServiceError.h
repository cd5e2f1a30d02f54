#pragma once

#include "backend/interfaces/Error.h"
#include "engine/core/Worker.h"

namespace cloud {

/// Converts the result of a backend call to a TaskResult. An error becomes a BackendException, for which
/// SDKErrorMessage returns the text that the user sees.
engine::TaskResult ToTaskResult(const backend::Error& error);

} // namespace cloud
