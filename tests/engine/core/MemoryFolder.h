#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

/// Returns a path in memory for a test's files, so that the test doesn't wait for a disk. Only this program uses it.
inline std::filesystem::path MemoryFolder(const std::string& name) {
    return std::filesystem::path(std::getenv("XDG_DATA_HOME")) / name; // cmake/TestEnvironment.cpp sets it
}
