#pragma once

#include "backend/Error.h"

#include <cstdint>
#include <string>
#include <vector>

namespace backend {

/// Users' own files: one photo each, a PNG below 2 MiB. Main thread only.
class IFiles {
public:
    virtual ~IFiles() = default;

    /// Returns the beginning of every stored file's URL. The path follows it.
    virtual std::string RootAddress() const = 0;

    /// Stores the file, replaces an older one, and answers with its URL.
    virtual void Upload(const std::string& path, std::vector<uint8_t> content, Reply<std::string> reply) = 0;
    /// Answers with the URL from which WebRequest can download the file. Fails if the file doesn't exist.
    virtual void FindDownloadAddress(const std::string& address, Reply<std::string> reply) = 0;
};

} // namespace backend
