#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Texture.h"

#include <map>

namespace widgets {

/// A font whose characters are parts of one picture, measured in its pixels from the top left.
///
/// Authored as "fonts/NAME.fnt", in the XML that tools for such fonts write, with the picture beside it. It may say
/// premultipliedAlpha="true" on its root, and have a list of symbols, pictures that stand for some characters:
///
///     <symbols>
///       <symbol text=":star:" x="0" y="64" width="48" height="48" xoffset="2" yoffset="8" xadvance="52"/>
///     </symbols>
struct BitmapFont {
    struct Glyph {
        int x = 0, y = 0, width = 0, height = 0;
        int offsetX = 0, offsetY = 0; ///< from the pen and the line's top, y down
        int advance = 0;
        int channel = 0; ///< 1, 2, 4 or 8 when four pictures share the pixels; 0 and 15 when not
        std::map<char32_t, int> kerning; ///< by the character before
    };
    /// A picture that stands for a sequence of characters.
    struct Symbol {
        std::u16string sequence;
        int offsetX = 0, offsetY = 0, width = 0, height = 0;
        int advance = 0;
        glm::vec2 uvMin{0}, uvSize{0};
    };

    std::map<char32_t, Glyph> glyphs;
    std::vector<Symbol> symbols;
    int defaultSize = 16;
    std::shared_ptr<engine::Texture> texture;
    glm::vec2 uvMin{0}, uvSize{1}; ///< the font's part of the texture
    bool packed = false;
    bool premultipliedAlpha = false;

    /// None, and logged, when it isn't there or damaged.
    static std::shared_ptr<BitmapFont> Load(const std::string& name);

    const Glyph* Find(char32_t character) const {
        auto found = glyphs.find(character);
        return found == glyphs.end() ? nullptr : &found->second;
    }
    /// The longest one that the text has at this place.
    const Symbol* FindSymbol(std::u16string_view text, size_t index) const {
        const Symbol* best = nullptr;
        for (auto& symbol : symbols)
            if (!symbol.sequence.empty() && text.substr(index).starts_with(symbol.sequence) &&
                (!best || symbol.sequence.size() > best->sequence.size()))
                best = &symbol;
        return best;
    }
};

using BitmapFontRef = engine::AssetRef<BitmapFont>;

} // namespace widgets
