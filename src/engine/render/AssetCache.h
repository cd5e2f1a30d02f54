#pragma once

#include <memory>
#include <string>
#include <unordered_map>

namespace engine {

/// Shares assets by name: Get() returns the existing asset while it is in use, and makes a new one otherwise.
template <class T>
class AssetCache {
public:
    template <class Make>
    std::shared_ptr<T> Get(const std::string& name, Make make) {
        if (auto cached = assets[name].lock())
            return cached;
        std::shared_ptr<T> made = make();
        assets[name] = made;
        return made;
    }

private:
    std::unordered_map<std::string, std::weak_ptr<T>> assets;
};

} // namespace engine
