#pragma once

#include "backend/Error.h"

#include <functional>
#include <string>

namespace backend {

/// The text at a web address. Waits for it; throws Failure.
std::string Download(const std::string& address);

/// Does work that may wait for others, such as the network, on a thread of the pool. What it throws is the answer.
void InBackground(std::function<void()> work, Done done);

/// What the exception that is being handled means to a caller.
Error CurrentError();

} // namespace backend
