#include "widgets/drawing/Sprite.h"

#include "engine/assets/AssetFiles.h"
#include "engine/assets/VectorPicture.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneFileValue.h"
#include "widgets/drawing/EdgeAnchor.h"
#include "widgets/drawing/ShelfPacker.h"
#include "widgets/drawing/SpriteAtlas.h"

#include <pugixml.hpp>

#include <map>

namespace widgets {

using engine::Picture;
using engine::Texture;

constexpr int pageSize = 1024;
constexpr int edge = 1; ///< width in pixels of the border that repeats a sprite's outermost pixels
constexpr float pixelsPerSvgUnit = 2;

/// Returns the picture with its outermost pixels repeated around it, so that enlarged sprites don't blend with their
/// neighbours in the texture.
static Picture RepeatEdgePixels(const Picture& picture) {
    Picture result(picture.Width() + 2 * edge, picture.Height() + 2 * edge);
    for (int y = 0; y < result.Height(); ++y)
        for (int x = 0; x < result.Width(); ++x)
            result.At(x, y) =
                picture.At(std::clamp(x - edge, 0, picture.Width() - 1), std::clamp(y - edge, 0, picture.Height() - 1));
    return result;
}

/// Adds the picture to a shared texture, or to a new one if that is full. Large pictures get their own texture.
static void AddToSharedTexture(const Picture& picture, Sprite& sprite) {
    static std::shared_ptr<Texture> page;
    static ShelfPacker packer;
    sprite.width = picture.Width();
    sprite.height = picture.Height();
    if (std::max(picture.Width(), picture.Height()) > pageSize / 2) {
        sprite.texture = std::make_shared<Texture>(picture);
        return;
    }
    const Picture padded = RepeatEdgePixels(picture);
    const glm::ivec2 size(padded.Width(), padded.Height());
    auto place = page ? packer.Add(size) : std::nullopt;
    if (!place) {
        page = std::make_shared<Texture>(pageSize, pageSize);
        packer = ShelfPacker(pageSize, pageSize);
        place = packer.Add(size);
    }
    auto pixels = padded.Pixels();
    page->Update(place->x, place->y, size.x, size.y,
                 {reinterpret_cast<const uint8_t*>(pixels.data()), pixels.size_bytes()});
    sprite.x = place->x + edge;
    sprite.y = pageSize - place->y - edge - picture.Height();
    sprite.texture = page;
}

glm::vec4 ParseEdgeWidths(std::string_view text) {
    if (text.empty())
        return glm::vec4(0);
    Inset edges = Inset::FromText(text);
    return {edges.left, edges.bottom, edges.right, edges.top};
}

/// Renders an SVG into the sprite's texture. Large SVGs are rendered in the background, so that the first screen
/// doesn't have to wait for them.
static void Draw(std::string svg, const pugi::xml_node& root, Sprite& sprite) {
    const glm::vec2 size(root.attribute("width").as_float(), root.attribute("height").as_float());
    const glm::ivec2 pixels = glm::ceil(size * pixelsPerSvgUnit);
    if (std::max(pixels.x, pixels.y) <= pageSize / 2)
        return AddToSharedTexture(engine::DrawSvg(svg, pixelsPerSvgUnit), sprite);
    sprite.width = pixels.x;
    sprite.height = pixels.y;
    sprite.texture = std::make_shared<Texture>(
        pixels.x, pixels.y, [svg = std::move(svg)] { return engine::DrawSvg(svg, pixelsPerSvgUnit); });
}

static void Read(const std::string& name, Sprite& sprite) {
    if (auto svg = engine::ReadAsset("sprites/" + name + ".svg")) {
        pugi::xml_document document;
        document.load_buffer(svg->data(), svg->size());
        const auto root = document.child("svg");
        sprite.border = ParseEdgeWidths(root.attribute("data-border").value()) * pixelsPerSvgUnit;
        sprite.padding = ParseEdgeWidths(root.attribute("data-padding").value()) * pixelsPerSvgUnit;
        Draw(std::move(*svg), root, sprite);
        sprite.pixelSize = 1 / pixelsPerSvgUnit;
        return;
    }
    if (auto png = engine::ReadAsset("sprites/" + name + ".png"))
        return AddToSharedTexture(Picture::Decode({reinterpret_cast<const uint8_t*>(png->data()), png->size()}),
                                  sprite);
    const size_t slash = name.find('/');
    if (slash == std::string::npos)
        throw engine::PictureError("there is no file with this name");
    sprite = *SpriteAtlas::Load(name.substr(0, slash))->GetSprite(name.substr(slash + 1));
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
        AddToSharedTexture(Picture(16, 16, Picture::Pixel(230, 60, 200, 255)), *sprite);
    }
    return sprite;
}

} // namespace widgets
