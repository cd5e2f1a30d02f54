#include "widgets/text/DynamicFont.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "widgets/text/OutlineFont.h"

namespace widgets {

struct FontEntry {
    std::string name;
    std::vector<std::string> files; ///< font files, in the order in which they are searched for a character
};
BOOST_DESCRIBE_STRUCT(FontEntry, (), (name, files))

struct FontsFile {
    std::vector<FontEntry> fonts;
};
BOOST_DESCRIBE_STRUCT(FontsFile, (), (fonts))

static std::shared_ptr<DynamicFont> Open(const std::string& name) {
    try {
        auto text = engine::ReadAsset("fonts.json");
        auto list = engine::ParseJson<FontsFile>(text.value_or("{}"));
        auto entry = std::ranges::find(list.fonts, name, &FontEntry::name);
        if (entry != list.fonts.end())
            return std::make_shared<OutlineFont>(entry->files);
        engine::Log::Error("fonts.json doesn't contain the font \"" + name + "\"");
    } catch (const std::exception& error) {
        engine::Log::Error("font \"" + name + "\": " + error.what());
    }
    return nullptr;
}

/// Fonts are never released, because nearly every screen uses all of them.
std::shared_ptr<DynamicFont> DynamicFont::Load(const std::string& name) {
    static std::map<std::string, std::shared_ptr<DynamicFont>> opened;
    auto [found, isNew] = opened.try_emplace(name);
    if (isNew)
        found->second = Open(name);
    return found->second;
}

} // namespace widgets
