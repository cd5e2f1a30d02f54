#pragma once

#include "backend/Error.h"

#include <functional>
#include <stop_token>
#include <string>

namespace backend {

/// Downloads the text at a URL. If `form` isn't empty, sends it in a POST request. Blocks until the download ends, and
/// throws Failure if it fails.
std::string Download(const std::string& url, const std::string& form = "", std::stop_token stop = {});

/// Runs `work` on a worker thread, because it may block, for example on the network. Then calls `done` on the main
/// thread, with an error if `work` has thrown.
void RunInBackground(std::function<void()> work, Done done);

/// Call in a catch block.
Error ErrorFromCurrentException();

} // namespace backend
