#pragma once

#include "widgets/drawing/ShelfPacker.h"
#include "widgets/text/DynamicFont.h"

#include <map>
#include <set>
#include <unordered_map>

typedef struct FT_FaceRec_* FT_Face;
struct FT_Outline_;

namespace widgets {

/// A scalable font loaded from files. A character is taken from the first file that has it, otherwise from the system's
/// fonts. If no font has it, the first font's replacement character is shown.
///
/// Characters are drawn into one growing texture, at a higher resolution than on the display, so that they stay sharp
/// at any position and when slightly enlarged.
class OutlineFont : public DynamicFont {
public:
    /// If a file contains several fonts, append "#" and an index to its name: "#0" selects the first font. Throws
    /// std::runtime_error if the first file can't be opened.
    explicit OutlineFont(std::vector<std::string> files);
    ~OutlineFont() override;

    std::vector<ShapedLetter> ShapeWord(std::u16string_view word) override;
    const CharacterInfo* Find(char32_t character, int size, FontStyle style) override;
    std::shared_ptr<engine::Texture> GetTexture() override { return texture; }
    unsigned TextureVersion() const override { return textureVersion; }

    static constexpr int oversampling = 3; ///< texture pixels per unit of the font size

private:
    struct Face {
        std::string file;
        FT_Face face = nullptr;
        bool opened = false;
    };
    struct Glyph {
        unsigned index = 0;
        int x = 0, y = 0; ///< offset in font units
    };
    struct LetterGlyphs {
        FT_Face face = nullptr; ///< null if there is nothing to draw
        std::vector<Glyph> glyphs; ///< for example, a base letter and its accent
        std::optional<int> advance; ///< distance to the next letter, in font units; by default the glyph's own advance
    };
    struct Drawn {
        CharacterInfo info;
        bool exists = false;
    };

    FT_Face Open(Face& face);
    FT_Face FontFaceWith(char32_t character);
    LetterGlyphs GlyphsOf(char32_t character);
    std::vector<ShapedLetter> ShapeUncached(std::u16string_view word);
    Drawn Draw(char32_t character, int size, FontStyle style);
    void DrawIntoTexture(FT_Outline_& outline, CharacterInfo& info);
    glm::ivec2 AllocateSpace(glm::ivec2 size);

    std::vector<Face> faces;
    std::set<char32_t> missingCharacters; ///< not in any installed font
    std::map<std::u16string, std::vector<ShapedLetter>, std::less<>> words; ///< cached results of ShapeWord()
    /// Results of ShapeUncached(). To draw the letter at index i, call Find() with the code `firstShapedCode + i`.
    std::vector<LetterGlyphs> shapedLetterGlyphs;
    std::unordered_map<uint64_t, Drawn> characters;
    std::shared_ptr<engine::Texture> texture;
    ShelfPacker packer;
    unsigned textureVersion = 0;
};

} // namespace widgets
