#pragma once

#include "engine/core/Json.h"

#include <stop_token>
#include <string>

namespace backend {

/// Downloads the text at a URL. If `form` isn't empty, sends it in a POST request. Blocks until the download ends, and
/// throws Failure if it fails.
std::string Download(const std::string& url, const std::string& form = "", std::stop_token stop = {});
/// Like Download(), but parses the text. Throws Failure if it isn't a JSON object.
engine::Json DownloadJson(const std::string& url, const std::string& form = "", std::stop_token stop = {});

} // namespace backend
