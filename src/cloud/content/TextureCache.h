#pragma once

#include "cloud/content/ContentFiles.h"
#include "engine/core/Event.h"
#include "engine/render/Texture.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace cloud {

/// The content's decoded pictures, each with the objects that show it. A holder that is gone holds nothing.
class TextureCache {
public:
    static constexpr const char* missingTextureKeyPath = "a/common/missing.png";

    /// The placeholder for a picture that is missing or damaged; throws when that isn't there either.
    std::shared_ptr<engine::Texture> Load(const ContentFiles& files, const engine::Tracked& holder,
                                          const std::string& key);
    void Unload(const engine::Tracked& holder, const std::string& key);
    void Clear(bool isClearAll); ///< else only what nobody holds

private:
    struct Held {
        std::vector<std::weak_ptr<void>> holders;
        std::shared_ptr<engine::Texture> texture;
    };

    std::shared_ptr<engine::Texture> Decode(const ContentFiles& files, const std::string& key) const;

    std::map<std::string, Held> cache;
};

} // namespace cloud
