#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// A place that holds authored files: a folder, a loaded bundle.
class AssetSource {
public:
    virtual ~AssetSource() = default;
    virtual std::optional<std::string> Read(std::string_view name) const = 0;
};

/// A folder of authored files; names never lead out of it.
class AssetFolder : public AssetSource {
public:
    explicit AssetFolder(std::filesystem::path folder) : folder(std::move(folder)) {}
    std::optional<std::string> Read(std::string_view name) const override;

private:
    std::filesystem::path folder;
};

/// Where scenes, pictures and sounds come from: the source mounted last is asked first. From any thread.
void MountAssets(std::shared_ptr<const AssetSource> source);
void UnmountAssets(const std::shared_ptr<const AssetSource>& source);
/// A folder whose files come before those of all sources, also of later ones; an empty path is none.
void SetPrivateAssets(const std::filesystem::path& folder);
/// Where the private file of that name lies, if there is one.
std::optional<std::filesystem::path> FindPrivateAsset(std::string_view name);
/// Grows with each change of the sources, so that who keeps something can tell whether it may have changed.
unsigned AssetMountChanges();

/// The file's bytes, by its name with "/" between folders; nothing when no source has it.
std::optional<std::string> ReadAsset(std::string_view name);

/// False for a name that leads out of its source: absolute, or with a ".." in it.
bool IsSafeAssetName(std::string_view name);

} // namespace engine
