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

/// A folder of asset files. Rejects names that lead out of it.
class AssetFolder : public AssetSource {
public:
    explicit AssetFolder(std::filesystem::path folder) : folder(std::move(folder)) {}
    std::optional<std::string> Read(std::string_view name) const override;

private:
    std::filesystem::path folder;
};

/// Adds a source of scenes, images and sounds. The source that was mounted last is searched first. Any thread.
void MountAssets(std::shared_ptr<const AssetSource> source);
void UnmountAssets(const std::shared_ptr<const AssetSource>& source);
/// Sets a folder whose files take precedence over all sources, even later ones. An empty path removes it.
void SetPrivateAssets(const std::filesystem::path& folder);
/// Returns the path of the private file with this name, if there is one.
std::optional<std::filesystem::path> FindPrivateAsset(std::string_view name);
/// Increases with each change of the sources, so that caches can tell whether a file may have changed.
unsigned AssetMountChanges();

/// Returns the file's bytes, or nullopt if no source has it. Names have "/" between folders.
std::optional<std::string> ReadAsset(std::string_view name);

/// Returns false for a name that leads out of its source: an absolute one, or one that contains "..".
bool IsSafeAssetName(std::string_view name);

} // namespace engine
