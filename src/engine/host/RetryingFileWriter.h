#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>

namespace engine {

/// Writes small files, and retries if that fails, for example on a full disk. The last attempt is made when the
/// application ends. Main thread only.
class RetryingFileWriter {
public:
    static RetryingFileWriter& Get();

    /// Replaces the file if its content differs, and lets only its owner read it. If this fails, throws like
    /// WriteFile(), and tries again later.
    void Write(const std::filesystem::path& file, const std::string& content);
    bool IsWritePending(const std::filesystem::path& file) const { return pendingWrites.contains(file); }
    void DiscardWrites(const std::filesystem::path& folder); ///< discards pending writes to files in this folder

    void Update(); ///< call once per frame
    void RetryWrites();

private:
    std::map<std::filesystem::path, std::string> pendingWrites;
    int64_t nextRetryTime = 0;
};

} // namespace engine
