#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// Functions for files, the application's folders, and environment variables. If a file or folder can't be accessed,
/// they throw std::filesystem::filesystem_error with its path, unless their comments say otherwise.
namespace engine {

enum class Access {
    Shared, ///< the system's default permissions
    Private, ///< only the user has access: 0700 for folders, 0600 for files
};

/// Returns the file's content, or nullopt if the file can't be read.
std::optional<std::string> TryReadText(const std::filesystem::path& path);
std::optional<std::vector<uint8_t>> TryReadBytes(const std::filesystem::path& path);
std::string ReadText(const std::filesystem::path& path);
std::vector<uint8_t> ReadBytes(const std::filesystem::path& path);

/// Replaces the whole file atomically: after a crash it has either the old or the new content. Creates missing folders.
void WriteFile(const std::filesystem::path& path, std::string_view content, Access access = Access::Shared);
void WriteFile(const std::filesystem::path& path, std::span<const uint8_t> content, Access access = Access::Shared);
void MakeFolder(const std::filesystem::path& path, Access access = Access::Shared);

/// Deletes the temporary files that WriteFile() left in the folder and its subfolders if the process was killed. Call
/// this only while no process writes files there.
void DeleteInterruptedWrites(const std::filesystem::path& folder);

/// Deletes a file, or a folder with its contents. Doesn't follow links. Returns true if nothing is left at the path.
bool Delete(const std::filesystem::path& path) noexcept;

/// Returns the free space in bytes on the disk that holds the path, or 0 if it can't be determined.
uint64_t FreeSpace(const std::filesystem::path& path) noexcept;

/// Writes `size` random bytes to a file that only the user can access. Such a file also takes up this space on disks
/// that compress files.
void ReserveSpace(const std::filesystem::path& file, size_t size);

/// Returns true if the folder has no space for a file of 1 MB, because the disk or the user's quota is full.
/// FreeSpace() ignores quotas. Returns false if writing fails for another reason, for example because the folder is
/// read-only.
bool IsFull(const std::filesystem::path& folder) noexcept;

/// Removes the option `name` and the folder after it from the command-line arguments, and returns the folder's absolute
/// path. Returns an empty path if the option or its folder is missing.
std::filesystem::path ExtractFolderOption(std::vector<std::string>& arguments, const std::string& name);

std::filesystem::path ExecutableFolder();

/// Returns the folder for data that the application keeps between runs: `trainer` in $XDG_DATA_HOME or in
/// ~/.local/share.
std::filesystem::path DataFolder();
/// Returns the folder of the application's read-only files: `assets` beside the program's folder, or its subfolder that
/// is named in the file `assets/current`.
std::filesystem::path AssetsFolder();
/// Replace the data folder or the assets folder. An empty path restores the default.
void SetDataFolder(const std::filesystem::path& path);
void SetAssetsFolder(const std::filesystem::path& path);

std::optional<std::string> GetEnvironment(const std::string& name);
/// Sets an environment variable, or removes it if `value` is nullopt.
void SetEnvironment(const std::string& name, const std::optional<std::string>& value);

} // namespace engine
