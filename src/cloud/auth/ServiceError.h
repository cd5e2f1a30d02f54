#pragma once

#include "backend/Error.h"
#include "engine/core/Worker.h"

namespace cloud {

/// How a call to the backend ended, with an error that has a text for the person.
engine::TaskEnd ToTaskEnd(const backend::Error& error);

} // namespace cloud
