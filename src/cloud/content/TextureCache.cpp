#include "cloud/content/TextureCache.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <algorithm>

namespace cloud {

namespace {

auto HolderEquals(const std::weak_ptr<void>& holder) {
    return [&holder](const std::weak_ptr<void>& other) {
        return !holder.owner_before(other) && !other.owner_before(holder);
    };
}

} // namespace

std::shared_ptr<engine::Texture> TextureCache::Load(const ContentFiles& files, const engine::LifetimeTracked& holder,
                                                    const std::string& key) {
    std::string found = key;
    if (!files.pictures.contains(key)) {
        engine::Log::Error("[ContentDataManager][LoadRawFileTexture] Not found texture for '" + key + "'");
        found = missingTextureKeyPath;
    }
    auto cached = cache.find(found);
    if (cached == cache.end())
        cached = cache.emplace(found, CachedTexture{{}, Decode(files, found)}).first;
    const std::weak_ptr<void> lifetime = holder.Lifetime();
    if (std::ranges::none_of(cached->second.holders, HolderEquals(lifetime)))
        cached->second.holders.push_back(lifetime);
    return cached->second.texture;
}

std::shared_ptr<engine::Texture> TextureCache::Decode(const ContentFiles& files, const std::string& key) const {
    try {
        return std::make_shared<engine::Texture>(
            [file = files.pictures[key]] { return engine::Picture::Decode(engine::ReadBytes(file)); });
    } catch (const std::exception& error) {
        if (key == missingTextureKeyPath)
            throw;
        engine::Log::Error("[ContentDataManager][LoadRawFileTexture] '" + key + "': " + error.what());
        return Decode(files, missingTextureKeyPath);
    }
}

void TextureCache::Unload(const engine::LifetimeTracked& holder, const std::string& key) {
    const std::weak_ptr<void> lifetime = holder.Lifetime();
    if (const auto cached = cache.find(key); cached != cache.end())
        std::erase_if(cached->second.holders, HolderEquals(lifetime));
}

void TextureCache::Clear(bool isClearAll) {
    for (auto held = cache.begin(); held != cache.end();) {
        std::erase_if(held->second.holders, [](const std::weak_ptr<void>& holder) { return holder.expired(); });
        held = isClearAll || held->second.holders.empty() ? cache.erase(held) : std::next(held);
    }
}

} // namespace cloud
