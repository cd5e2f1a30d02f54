#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Texture.h"

#include <map>

namespace widgets {

/// A font whose characters share one texture. Positions are in pixels from the texture's top left corner.
///
/// Stored as "fonts/NAME.fnt", in the XML format of BMFont, with the texture in the same folder. The root may have
/// premultipliedAlpha="true" and a list of symbols, which are pictures that replace a sequence of characters:
///
///     <symbols>
///       <symbol text=":star:" x="0" y="64" width="48" height="48" xoffset="2" yoffset="8" xadvance="52"/>
///     </symbols>
struct BitmapFont {
    struct Glyph {
        int x = 0, y = 0, width = 0, height = 0;
        int offsetX = 0, offsetY = 0; ///< pixels to the right of the pen position, and below the top of the line
        int advance = 0;
        int channel = 0; ///< 1, 2, 4 or 8 if the glyph is in one channel of the texture; 0 or 15 if it uses all
        std::map<char32_t, int> kerning; ///< in pixels, by previous character
    };
    /// A picture that replaces a sequence of characters.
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
    glm::vec2 uvMin{0}, uvSize{1}; ///< the part of the texture that belongs to the font
    bool packed = false;
    bool premultipliedAlpha = false;

    /// Loads the font. If it is missing or damaged, logs an error and returns null.
    static std::shared_ptr<BitmapFont> Load(const std::string& name);

    const Glyph* Find(char32_t character) const {
        auto found = glyphs.find(character);
        return found == glyphs.end() ? nullptr : &found->second;
    }
    /// Returns the symbol that replaces the characters at this index of the text, or null if there is none. If several
    /// symbols match, returns the one that replaces the most characters.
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
