#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// A std::shared_ptr to a texture, mesh or material. In scene and material files, an AssetRef is written as the asset's
/// name.
template <class T>
struct AssetRef : std::shared_ptr<T> {
    using std::shared_ptr<T>::shared_ptr;
    AssetRef(std::shared_ptr<T> asset) : std::shared_ptr<T>(std::move(asset)) {}

    static AssetRef FromText(std::string_view name) { return name.empty() ? nullptr : T::Load(std::string(name)); }
};

} // namespace engine
