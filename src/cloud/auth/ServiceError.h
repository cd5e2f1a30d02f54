#pragma once

#include "backend/Error.h"
#include "engine/core/Worker.h"

namespace cloud {

/// Converts the result of a backend call. An error becomes a BackendException, for which SDKErrorMessage has a text.
engine::TaskEnd ToTaskEnd(const backend::Error& error);

} // namespace cloud
