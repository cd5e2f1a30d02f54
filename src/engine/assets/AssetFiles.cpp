#include "engine/assets/AssetFiles.h"

#include "engine/core/Files.h"

#include <algorithm>
#include <mutex>
#include <vector>

namespace engine {

namespace {

struct Mounts {
    std::mutex mutex;
    std::vector<std::shared_ptr<const AssetSource>> sources;
    std::filesystem::path overrideFolder;
    unsigned version = 0;

    /// Returns the only instance. It is never destroyed, because a scene may still be loading when the process ends.
    static Mounts& Get() {
        static auto* mounts = new Mounts;
        return *mounts;
    }
};

} // namespace

bool IsSafeAssetName(std::string_view name) {
    std::filesystem::path path(name);
    return !name.empty() && path.is_relative() && std::ranges::find(path, std::filesystem::path("..")) == path.end();
}

std::optional<std::string> AssetFolder::Read(std::string_view name) const {
    if (!IsSafeAssetName(name))
        return std::nullopt;
    return TryReadText(folder / name);
}

void MountAssets(std::shared_ptr<const AssetSource> source) {
    std::lock_guard lock(Mounts::Get().mutex);
    Mounts::Get().sources.push_back(std::move(source));
    ++Mounts::Get().version;
}

void UnmountAssets(const std::shared_ptr<const AssetSource>& source) {
    std::lock_guard lock(Mounts::Get().mutex);
    std::erase(Mounts::Get().sources, source);
    ++Mounts::Get().version;
}

void SetAssetOverrideFolder(const std::filesystem::path& folder) {
    std::lock_guard lock(Mounts::Get().mutex);
    Mounts::Get().overrideFolder = folder;
    ++Mounts::Get().version;
}

std::optional<std::filesystem::path> FindAssetOverride(std::string_view name) {
    std::filesystem::path folder;
    {
        std::lock_guard lock(Mounts::Get().mutex);
        folder = Mounts::Get().overrideFolder;
    }
    std::error_code error;
    if (folder.empty() || !IsSafeAssetName(name) || !std::filesystem::is_regular_file(folder / name, error))
        return std::nullopt;
    return folder / name;
}

unsigned AssetMountVersion() {
    std::lock_guard lock(Mounts::Get().mutex);
    return Mounts::Get().version;
}

std::optional<std::string> ReadAsset(std::string_view name) {
    if (const auto file = FindAssetOverride(name))
        return TryReadText(*file);
    std::vector<std::shared_ptr<const AssetSource>> sources;
    {
        std::lock_guard lock(Mounts::Get().mutex);
        sources = Mounts::Get().sources;
    }
    for (auto source = sources.rbegin(); source != sources.rend(); ++source)
        if (auto content = (*source)->Read(name))
            return content;
    return std::nullopt;
}

} // namespace engine
