#pragma once

#include "engine/assets/Bundle.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace cloud {

/// A loaded bundle. Its files are found by everyone, so its assets load as all others do.
class AssetBundleWrapper {
public:
    AssetBundleWrapper(std::string name, std::shared_ptr<const engine::Bundle> bundle)
        : name(std::move(name)), bundle(std::move(bundle)) {}

    /// None when the bundle doesn't have it. T is what has a `Load(name)`: Texture, AudioClip, Mesh, Material.
    template <class T>
    std::shared_ptr<T> LoadAsset(const std::string& file) const {
        return bundle->Holds(file) ? T::Load(file) : nullptr;
    }
    /// A frame later.
    template <class T>
    engine::Routine LoadAssetAsync(std::string file, std::function<void(std::shared_ptr<T>)> result) const {
        const AssetBundleWrapper self = *this;
        co_await engine::NextFrame();
        result(self.LoadAsset<T>(file));
    }

    std::vector<std::string> GetAllScenePaths() const { return bundle->ScenePaths(); }

    /// From here on its files are no longer found.
    void Unload() const;

private:
    std::string name;
    std::shared_ptr<const engine::Bundle> bundle;
};

} // namespace cloud
