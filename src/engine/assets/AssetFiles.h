#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// A source of asset files: a folder or a loaded bundle.
class AssetSource {
public:
    virtual ~AssetSource() = default;
    virtual std::optional<std::string> Read(std::string_view name) const = 0;
};

/// A folder of asset files. Read() can't access files outside the folder.
class AssetFolder : public AssetSource {
public:
    explicit AssetFolder(std::filesystem::path folder) : folder(std::move(folder)) {}
    std::optional<std::string> Read(std::string_view name) const override;

private:
    std::filesystem::path folder;
};

/// Adds a source of scenes, images and sounds. The source that was mounted last is searched first. Thread-safe.
void MountAssets(std::shared_ptr<const AssetSource> source);
void UnmountAssets(const std::shared_ptr<const AssetSource>& source);
/// Sets a folder whose files take precedence over all mounted sources. An empty path unsets it.
void SetAssetOverrideFolder(const std::filesystem::path& folder);
/// Returns the path of this file in the folder set by SetAssetOverrideFolder(), or nullopt if the file isn't there.
std::optional<std::filesystem::path> FindAssetOverride(std::string_view name);
/// Increases whenever the asset sources change. Files that were cached before may then be outdated.
unsigned AssetMountVersion();

/// Returns the file's content, or nullopt if no source has the file. Folders in the name are separated by "/".
std::optional<std::string> ReadAsset(std::string_view name);

/// Returns false if the name is empty, or could refer to a file outside the asset folder, such as "../file" or "/file".
bool IsSafeAssetName(std::string_view name);

} // namespace engine
