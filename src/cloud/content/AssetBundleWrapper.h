#pragma once

#include "engine/assets/Bundle.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace cloud {

/// Returns true if a file with this name is an asset of type T.
template <class T>
bool IsAssetOfType(std::string_view name);
template <>
inline bool IsAssetOfType<engine::Texture>(std::string_view name) {
    return name.ends_with(".png") || name.ends_with(".jpg") || name.ends_with(".jpeg") || name.ends_with(".svg");
}
template <>
inline bool IsAssetOfType<engine::Mesh>(std::string_view name) {
    return name.ends_with(".obj");
}
template <>
inline bool IsAssetOfType<engine::Material>(std::string_view name) {
    return name.starts_with("materials/") && name.ends_with(".xml");
}

/// A mounted asset bundle. Its files can be loaded like all other assets until Unload() is called. In the functions
/// below, T is the type of the asset: Texture, Mesh or Material.
class AssetBundleWrapper {
public:
    AssetBundleWrapper(std::string name, std::shared_ptr<const engine::Bundle> bundle)
        : name(std::move(name)), bundle(std::move(bundle)) {}

    /// Loads an asset. Returns null if the bundle doesn't contain the file.
    template <class T>
    std::shared_ptr<T> LoadAsset(const std::string& file) const {
        return bundle->Contains(file) ? T::Load(file) : nullptr;
    }
    /// Loads an asset in the next frame, and passes it to `result`.
    template <class T>
    engine::Routine LoadAssetAsync(std::string file, std::function<void(std::shared_ptr<T>)> result) const {
        const AssetBundleWrapper self = *this;
        co_await engine::NextFrame();
        result(self.LoadAsset<T>(file));
    }

    /// Loads all assets of type T, sorted by name.
    template <class T>
    std::vector<std::shared_ptr<T>> LoadAssets() const {
        std::vector<std::shared_ptr<T>> assets;
        for (const std::string& file : bundle->Names())
            if (IsAssetOfType<T>(file))
                assets.push_back(T::Load(file));
        return assets;
    }
    /// Loads all assets of type T, one per frame, so that rendering doesn't stall.
    template <class T>
    engine::Routine LoadAssetsAsync(std::function<void(std::vector<std::shared_ptr<T>>)> result) const {
        const AssetBundleWrapper self = *this;
        const std::vector<std::string> files = self.bundle->Names();
        std::vector<std::shared_ptr<T>> assets;
        for (const std::string& file : files)
            if (IsAssetOfType<T>(file)) {
                co_await engine::NextFrame();
                assets.push_back(T::Load(file));
            }
        result(std::move(assets));
    }

    std::vector<std::string> GetAllScenePaths() const { return bundle->ScenePaths(); }

    /// Unmounts the bundle, so that its files are no longer found.
    void Unload() const;

private:
    std::string name;
    std::shared_ptr<const engine::Bundle> bundle;
};

} // namespace cloud
