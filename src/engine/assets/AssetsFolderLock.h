#pragma once

#include <filesystem>

/// Lets a build replace the assets folder while the application runs. The application would otherwise load new scenes,
/// which may contain components that it doesn't have.
namespace engine {

/// Makes AssetsFolder() return the present files until this process ends, even if they are replaced. Has no effect if
/// the file system can't lock folders.
void LockAssetsFolder();

/// Moves `newFolder` into `assets`, and makes AssetsFolder() return it from now on. Deletes the old files in `assets`.
/// If a process has locked them, a later call deletes them. The old files are never moved, because containers can't
/// rename folders that belong to their image.
void ReplaceAssetsFolder(const std::filesystem::path& newFolder, const std::filesystem::path& assets);

} // namespace engine
