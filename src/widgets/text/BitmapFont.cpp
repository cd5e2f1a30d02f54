#include "widgets/text/BitmapFont.h"

#include "engine/assets/XmlAsset.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/render/AssetCache.h"

#include <stdexcept>

namespace widgets {

using Glyph = BitmapFont::Glyph;
using Symbol = BitmapFont::Symbol;

/// Reads the attributes that <char> and <symbol> elements have in common.
static void ReadMetrics(const pugi::xml_node& node, auto& picture) {
    picture.width = node.attribute("width").as_int();
    picture.height = node.attribute("height").as_int();
    picture.offsetX = node.attribute("xoffset").as_int();
    picture.offsetY = node.attribute("yoffset").as_int();
    picture.advance = node.attribute("xadvance").as_int();
}

static Glyph ReadGlyph(const pugi::xml_node& node) {
    Glyph glyph;
    ReadMetrics(node, glyph);
    glyph.x = node.attribute("x").as_int();
    glyph.y = node.attribute("y").as_int();
    glyph.channel = node.attribute("chnl").as_int();
    return glyph;
}

static Symbol ReadSymbol(const pugi::xml_node& node, glm::vec2 pixels) {
    Symbol symbol;
    ReadMetrics(node, symbol);
    symbol.sequence = engine::ToUtf16(node.attribute("text").value());
    const glm::vec2 place(node.attribute("x").as_float(), node.attribute("y").as_float());
    symbol.uvSize = glm::vec2(symbol.width, symbol.height) / pixels;
    symbol.uvMin = {place.x / pixels.x, 1 - place.y / pixels.y - symbol.uvSize.y};
    return symbol;
}

static std::shared_ptr<BitmapFont> Read(const std::string& name) {
    const auto document = engine::ReadXmlAsset("fonts/" + name + ".fnt", "font");
    const auto root = document.child("font"), pages = root.child("pages");
    if (pages.select_nodes("page").size() != 1)
        throw std::runtime_error("expected exactly one <page>");

    auto font = std::make_shared<BitmapFont>();
    font->texture = engine::Texture::Load(std::string("fonts/") + pages.child("page").attribute("file").value());
    font->defaultSize = std::max(std::abs(root.child("info").attribute("size").as_int(font->defaultSize)), 1);
    font->packed = root.child("common").attribute("packed").as_bool();
    font->premultipliedAlpha = root.attribute("premultipliedAlpha").as_bool();
    for (auto node : root.child("chars").children("char"))
        font->glyphs[char32_t(node.attribute("id").as_uint())] = ReadGlyph(node);
    for (auto node : root.child("kernings").children("kerning"))
        if (auto second = font->glyphs.find(node.attribute("second").as_uint()); second != font->glyphs.end())
            second->second.kerning[node.attribute("first").as_uint()] = node.attribute("amount").as_int();
    for (auto node : root.child("symbols").children("symbol"))
        font->symbols.push_back(ReadSymbol(node, font->texture->Size()));
    return font;
}

std::shared_ptr<BitmapFont> BitmapFont::Load(const std::string& name) {
    static engine::AssetCache<BitmapFont> cache;
    return cache.Get(name, [&]() -> std::shared_ptr<BitmapFont> {
        try {
            return Read(name);
        } catch (const std::exception& error) {
            engine::Log::Error("fonts/" + name + ".fnt: " + error.what());
            return nullptr;
        }
    });
}

} // namespace widgets
