#include "widgets/Sprite.h"

#include "engine/assets/AssetFiles.h"
#include "engine/assets/VectorPicture.h"
#include "engine/core/Log.h"
#include "engine/scene/FieldReader.h"
#include "widgets/ShelfPacker.h"
#include "widgets/Side.h"

#include <pugixml.hpp>

#include <map>

namespace widgets {

using engine::Picture;
using engine::Texture;

constexpr int pageSize = 1024;
constexpr int gap = 2; ///< clear pixels between sprites
constexpr float vectorScale = 2; ///< pixels to a unit of drawn pictures

/// Puts pictures into shared textures, a new one whenever the last is full.
static void AddToPage(const Picture& picture, Sprite& sprite) {
    static std::shared_ptr<Texture> page;
    static ShelfPacker packer;
    sprite.width = picture.Width();
    sprite.height = picture.Height();
    if (picture.Width() + gap > pageSize / 2 || picture.Height() + gap > pageSize / 2) {
        sprite.texture = std::make_shared<Texture>(picture);
        return;
    }
    glm::ivec2 size(picture.Width() + gap, picture.Height() + gap);
    auto place = page ? packer.Add(size) : std::nullopt;
    if (!place) {
        page = std::make_shared<Texture>(pageSize, pageSize);
        packer = ShelfPacker(pageSize, pageSize);
        place = packer.Add(size);
    }
    auto pixels = picture.Pixels();
    page->Update(place->x, place->y, picture.Width(), picture.Height(),
                 {reinterpret_cast<const std::uint8_t*>(pixels.data()), pixels.size_bytes()});
    sprite.x = place->x;
    sprite.y = pageSize - place->y - picture.Height();
    sprite.texture = page;
}

static glm::vec4 ReadBorder(const std::string& svg) {
    pugi::xml_document document;
    document.load_buffer(svg.data(), svg.size());
    std::string_view text = document.child("svg").attribute("data-border").value();
    if (text.empty())
        return glm::vec4(0);
    Inset border = Inset::FromText(text);
    return {border.left, border.bottom, border.right, border.top};
}

static void Read(const std::string& name, Sprite& sprite) {
    if (auto svg = engine::ReadAsset("sprites/" + name + ".svg")) {
        AddToPage(engine::DrawSvg(*svg, vectorScale), sprite);
        sprite.border = ReadBorder(*svg) * vectorScale;
        sprite.pixelSize = 1 / vectorScale;
        return;
    }
    auto png = engine::ReadAsset("sprites/" + name + ".png");
    if (!png)
        throw engine::PictureError("no such sprite");
    AddToPage(Picture::Decode({reinterpret_cast<const std::uint8_t*>(png->data()), png->size()}), sprite);
}

std::shared_ptr<Sprite> Sprite::Load(const std::string& name) {
    static std::map<std::string, std::shared_ptr<Sprite>> loaded;
    auto& sprite = loaded[name];
    if (sprite)
        return sprite;
    sprite = std::make_shared<Sprite>();
    sprite->name = name;
    try {
        Read(name, *sprite);
    } catch (const std::exception& error) {
        engine::Log::Error("sprite \"" + name + "\": " + error.what());
        AddToPage(Picture(16, 16, Picture::Pixel(230, 60, 200, 255)), *sprite);
    }
    return sprite;
}

} // namespace widgets
