#pragma once

#include "cloud/content/ContentFiles.h"
#include "engine/core/Event.h"
#include "engine/render/Texture.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace cloud {

/// Caches the textures that were loaded from image files. Remembers which objects use a texture (its holders), until
/// these objects are destroyed.
class TextureCache {
public:
    static constexpr const char* missingTextureKeyPath = "a/common/missing.png";

    /// Returns the texture of the image `key`, and remembers that `holder` uses it. If the image is missing or damaged,
    /// returns a placeholder. Throws if the placeholder can't be loaded either.
    std::shared_ptr<engine::Texture> Load(const ContentFiles& files, const engine::LifetimeTracked& holder,
                                          const std::string& key);
    void Unload(const engine::LifetimeTracked& holder, const std::string& key);
    void Clear(bool isClearAll); ///< if `isClearAll` is false, keeps textures that have a holder

private:
    struct CachedTexture {
        std::vector<std::weak_ptr<void>> holders;
        std::shared_ptr<engine::Texture> texture;
    };

    std::shared_ptr<engine::Texture> Decode(const ContentFiles& files, const std::string& key) const;

    std::map<std::string, CachedTexture> cache;
};

} // namespace cloud
