#pragma once

#include <filesystem>

/// Lets a build replace the assets folder while the application runs. The application would otherwise load new scenes,
/// which may contain components that it doesn't have.
namespace engine {

/// Makes AssetsFolder() return the folder's present files until this process ends, even if they are replaced. Has no
/// effect if the file system can't lock folders.
void LockAssetsFolder();

/// Renames `newFolder` to `assetsFolder`, and deletes the old files. Files that a process has locked are moved to
/// `assetsFolder`.old instead, and deleted by a later call.
void ReplaceAssetsFolder(const std::filesystem::path& newFolder, const std::filesystem::path& assetsFolder);

} // namespace engine
