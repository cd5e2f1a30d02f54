#pragma once

#include "engine/core/Text.h"

#include <string>
#include <vector>

namespace framework {

/// Joins the parts of URLs and content file names with "/", and replaces backslashes with "/".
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
