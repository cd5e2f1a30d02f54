#pragma once

#include <memory>
#include <string>
#include <unordered_map>

namespace engine {

/// Gives everyone who asks for a name the same asset, as long as someone holds it.
template <class T>
class AssetCache {
public:
    template <class Make>
    std::shared_ptr<T> Get(const std::string& name, Make make) {
        if (auto held = assets[name].lock())
            return held;
        std::shared_ptr<T> made = make();
        assets[name] = made;
        return made;
    }

private:
    std::unordered_map<std::string, std::weak_ptr<T>> assets;
};

} // namespace engine
