#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>

namespace engine {

/// Small files that hold what the application has in memory. What a full disk refuses isn't lost: it is tried again
/// until there is room, the last time when the application ends. Main thread only.
class KeptFiles {
public:
    static KeptFiles& Get();

    /// Replaces the file, which only its owner may read. Throws as WriteFile does when it has to wait.
    void Write(const std::filesystem::path& file, const std::string& content);
    bool IsWaiting(const std::filesystem::path& file) const { return waiting.contains(file); }
    void Forget(const std::filesystem::path& folder); ///< what waits for a place in it

    void Update(); ///< once a frame
    void TryAgain();

private:
    std::map<std::filesystem::path, std::string> waiting;
    int64_t nextTry = 0;
};

} // namespace engine
