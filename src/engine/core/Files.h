#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// Files, the application's folders, and the environment. Errors are std::filesystem::filesystem_error with the path.
namespace engine {

enum class Access {
    Shared, ///< as the system's defaults have it
    Private, ///< folders 0700, files 0600
};

/// Nothing when the file can't be read.
std::optional<std::string> TryReadText(const std::filesystem::path& path);
std::optional<std::vector<uint8_t>> TryReadBytes(const std::filesystem::path& path);
std::string ReadText(const std::filesystem::path& path);
std::vector<uint8_t> ReadBytes(const std::filesystem::path& path);

/// Replaces the file as a whole: after a crash either the old or the new content is there. Makes missing folders.
void WriteFile(const std::filesystem::path& path, std::string_view content, Access access = Access::Shared);
void WriteFile(const std::filesystem::path& path, std::span<const uint8_t> content, Access access = Access::Shared);
void MakeFolder(const std::filesystem::path& path, Access access = Access::Shared);

/// Deletes a file, or a folder with all it holds; links are not followed. True when nothing is left of it.
bool Delete(const std::filesystem::path& path) noexcept;

/// Bytes that may still be written there; 0 when the place can't be asked.
uint64_t FreeSpace(const std::filesystem::path& path) noexcept;

/// Where the running program lies.
std::filesystem::path ExecutableFolder();

/// What the application keeps between runs: `trainer` in $XDG_DATA_HOME, or in ~/.local/share.
std::filesystem::path DataFolder();
/// What is shipped with the application, read-only: `assets` beside the program's folder.
std::filesystem::path AssetsFolder();
/// Other places for the two, for tests and tools; an empty path returns to the standard.
void SetDataFolder(const std::filesystem::path& path);
void SetAssetsFolder(const std::filesystem::path& path);

std::optional<std::string> GetEnvironment(const std::string& name);
/// Without a value the variable is removed.
void SetEnvironment(const std::string& name, const std::optional<std::string>& value);

} // namespace engine
