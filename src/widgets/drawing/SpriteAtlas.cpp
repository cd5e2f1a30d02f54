#include "widgets/drawing/SpriteAtlas.h"

#include "engine/assets/XmlAsset.h"
#include "engine/core/Log.h"
#include "engine/render/AssetCache.h"

#include <stdexcept>

namespace widgets {

static std::shared_ptr<SpriteAtlas> ReadAtlas(const std::string& name) {
    const auto document = engine::ReadXmlAsset("sprites/" + name + ".xml", "atlas");
    const auto root = document.child("atlas");
    if (!root.child("sprite"))
        throw std::runtime_error("the atlas contains no sprites");

    Sprite common;
    common.texture = engine::Texture::Load(root.attribute("picture").value());
    common.pixelSize = root.attribute("pixelSize").as_float(1);
    common.premultipliedAlpha = root.attribute("premultipliedAlpha").as_bool();
    auto atlas = std::make_shared<SpriteAtlas>();
    for (auto node : root.children("sprite")) {
        Sprite& sprite = *atlas->sprites.emplace_back(std::make_shared<Sprite>(common));
        sprite.name = node.attribute("name").value();
        sprite.x = node.attribute("x").as_int();
        sprite.y = node.attribute("y").as_int();
        sprite.width = node.attribute("width").as_int();
        sprite.height = node.attribute("height").as_int();
        sprite.border = ParseEdgeWidths(node.attribute("border").value());
        sprite.padding = ParseEdgeWidths(node.attribute("padding").value());
    }
    return atlas;
}

std::shared_ptr<SpriteAtlas> SpriteAtlas::Load(const std::string& name) {
    static engine::AssetCache<SpriteAtlas> cache;
    return cache.Get(name, [&] { return ReadAtlas(name); });
}

std::shared_ptr<Sprite> SpriteAtlas::GetSprite(const std::string& name) const {
    auto found = std::ranges::find(sprites, name, &Sprite::name);
    if (found != sprites.end())
        return *found;
    if (!name.empty())
        engine::Log::Warning("the atlas has no sprite \"" + name + "\", so its first sprite \"" + sprites[0]->name +
                             "\" is used");
    return sprites[0];
}

} // namespace widgets
