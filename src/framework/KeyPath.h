#pragma once

#include "engine/core/Text.h"

#include <string>
#include <vector>

namespace framework {

/// Joins and converts names of content files and URLs, whose parts are separated by "/".
class KeyPath {
public:
    template <class... Parts>
    static std::string Combine(const Parts&... parts) {
        return engine::Join({std::string(parts)...}, "/");
    }
    static std::string GetFilePathFromKeyPath(std::string keyPath) { return keyPath; }
    static std::string GetKeyPathFromFilePath(const std::string& filePath) {
        return engine::Replace(filePath, "\\", "/");
    }
};

} // namespace framework
