#pragma once

#include "backend/Error.h"

#include <functional>
#include <stop_token>
#include <string>

namespace backend {

/// Returns the text at a URL. Sends `form` in a POST request unless it is empty. Blocks; throws Failure.
std::string Download(const std::string& address, const std::string& form = "", std::stop_token stop = {});

/// Runs work that may block, for example on the network, on a thread of the pool. If it throws, `done` gets the error.
void InBackground(std::function<void()> work, Done done);

/// Converts the exception that is being handled. Call in a catch block.
Error CurrentError();

} // namespace backend
