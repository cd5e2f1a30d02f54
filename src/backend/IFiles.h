#pragma once

#include "backend/Error.h"

#include <cstdint>
#include <string>
#include <vector>

namespace backend {

/// People's own files: one PNG below 2 MiB for each, their photo. Main thread only.
class IFiles {
public:
    virtual ~IFiles() = default;

    /// What the address of every stored file begins with; the path follows.
    virtual std::string RootAddress() const = 0;

    /// Stores it in place of an older one and answers with its address.
    virtual void Upload(const std::string& path, std::vector<uint8_t> content, Reply<std::string> reply) = 0;
    /// Where WebRequest can fetch the file that is stored at that address.
    virtual void FindDownloadAddress(const std::string& address, Reply<std::string> reply) = 0;
};

} // namespace backend
