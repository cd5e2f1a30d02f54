#pragma once

#include "backend/Error.h"

#include <functional>
#include <stop_token>
#include <string>

namespace backend {

/// The text at a web address, which may be sent a form first. Waits for it; throws Failure.
std::string Download(const std::string& address, const std::string& form = "", std::stop_token stop = {});

/// Does work that may wait for others, such as the network, on a thread of the pool. What it throws is the answer.
void InBackground(std::function<void()> work, Done done);

/// What the exception that is being handled means to a caller.
Error CurrentError();

} // namespace backend
