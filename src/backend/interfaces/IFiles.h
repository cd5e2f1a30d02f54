#pragma once

#include "backend/interfaces/Error.h"

#include <cstdint>
#include <string>
#include <vector>

namespace backend {

/// Stores one file for each user: a photo in PNG format, smaller than 2 MiB. Main thread only.
class IFiles {
public:
    virtual ~IFiles() = default;

    /// Returns the URL to which a stored file's path is appended.
    virtual std::string RootUrl() const = 0;

    /// Stores the file, replacing any existing file at `path`, and passes its URL to `reply`.
    virtual void Upload(const std::string& path, std::vector<uint8_t> content, Reply<std::string> reply) = 0;
    /// Passes the URL from which WebRequest can download a stored file to `reply`. `url` is the URL that Upload()
    /// returned for the file. Fails if the file doesn't exist.
    virtual void RequestDownloadUrl(const std::string& url, Reply<std::string> reply) = 0;
};

} // namespace backend
