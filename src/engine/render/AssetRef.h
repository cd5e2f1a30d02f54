#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// A shared texture, mesh or material, as a field that scene files can set by the asset's name. Use it like a
/// std::shared_ptr.
template <class T>
struct AssetRef : std::shared_ptr<T> {
    using std::shared_ptr<T>::shared_ptr;
    AssetRef(std::shared_ptr<T> asset) : std::shared_ptr<T>(std::move(asset)) {}

    static AssetRef FromText(std::string_view name) { return name.empty() ? nullptr : T::Load(std::string(name)); }
};

} // namespace engine
