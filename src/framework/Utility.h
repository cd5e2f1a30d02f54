#pragma once

#include "engine/scene/Routine.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <span>
#include <string>
#include <utility>
#include <vector>

namespace framework {

/// Helpers for files, the clipboard, links, the internet connection and formatting byte counts. File operations log
/// errors instead of throwing them, unless noted.
class Utility {
public:
    using Path = std::filesystem::path;

    static bool ExistsFile(const Path& filePath);
    static std::string ReadFile(const Path& filePath); ///< returns an empty string if the file can't be read
    static std::vector<std::string> ReadFileLines(const Path& filePath);
    static void WriteToFile(const Path& filePath, const std::string& content);
    static void WriteToFile(const Path& filePath, const std::vector<std::string>& lines);
    static void WriteToFileBinary(const Path& filePath, std::span<const uint8_t> contents);
    static void DeleteFile(const Path& filePath);
    static void DeleteDirectory(const Path& dirPath, bool recursive = false);
    static void CopyFile(const Path& sourceFileName, const Path& destFileName); ///< doesn't overwrite an existing file

    // These functions read files that are shipped with the application.

    static std::string ReadAllTextFromFileStreamingAssets(const Path& filePath); ///< throws on failure
    static std::vector<uint8_t> ReadAllBytesFromFileStreamingAssets(const Path& filePath); ///< throws on failure
    static bool TryReadAllTextFromFileStreamingAssets(const Path& filePath, std::string& resultText);

    static void CopyToClipboard(const std::string& text);
    /// Opens a link in the system's default application. Allows only the schemes https, market and mailto.
    static void OpenLink(const std::string& url);

    using UnitNames = std::array<std::string, 5>;
    /// Returns a number and its unit, such as "1.5" and "KB" for 1536.
    static std::pair<std::string, std::string>
    HumanRedableSizeFromBytes(int64_t byteCount, const UnitNames& sizes = {"B", "KB", "MB", "GB", "TB"});

    /// Checks whether the network is available, and passes the result to `onSyncResult`. `requestTimeout` is in
    /// seconds.
    static engine::Routine CheckInternetConnectionCoroutine(std::function<void(bool)> onSyncResult,
                                                            int32_t requestTimeout);

    static int64_t GetPersistentDataFreeSpaceInMB();
};

} // namespace framework
