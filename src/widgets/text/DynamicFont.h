#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Texture.h"

namespace widgets {

enum class FontStyle { Normal, Bold, Italic, BoldAndItalic };
BOOST_DESCRIBE_ENUM(FontStyle, Normal, Bold, Italic, BoldAndItalic)

/// A character's bounding box, and the corners of its image in the texture. The box is relative to the pen position on
/// the baseline, with y up. Its edges are whole numbers, in the same unit as the font size.
struct CharacterInfo {
    float minX = 0, maxX = 0, minY = 0, maxY = 0;
    float advance = 0;
    glm::vec2 uvTopLeft{0}, uvBottomLeft{0}, uvBottomRight{0}, uvTopRight{0};
};

/// A letter whose shape depends on its neighbours, as in Arabic, or that consists of several characters, such as a
/// Hebrew letter with a vowel mark.
struct ShapedLetter {
    /// The characters that form this letter: the index of the first one in the word, and their number.
    size_t begin = 0, length = 1;
    /// The font's own code for this letter, greater than all Unicode characters. DynamicFont::Find() accepts it.
    char32_t character = 0;
};

/// A font that renders characters on demand, at any size.
class DynamicFont {
public:
    virtual ~DynamicFont() = default;

    /// Returns the font with this name in "fonts.json": "regular", "light" or "bold". If it is missing or can't be
    /// opened, logs an error and returns null.
    static std::shared_ptr<DynamicFont> Load(const std::string& name);

    /// Returns the letters of a word in a script such as Arabic, in which the shape of a letter depends on its
    /// neighbours. Returns an empty list if each character is drawn separately.
    virtual std::vector<ShapedLetter> ShapeWord(std::u16string_view) { return {}; }

    /// Returns the character's box and texture coordinates. The pointer is valid until the next call. Draws the
    /// character if necessary. If no font contains the character, uses a replacement character, or returns null if
    /// the character is invisible.
    virtual const CharacterInfo* Find(char32_t character, int size, FontStyle style) = 0;
    virtual std::shared_ptr<engine::Texture> GetTexture() = 0;
    /// Changes when texture coordinates returned by Find() become invalid.
    virtual unsigned TextureVersion() const { return 0; }
};

using FontRef = engine::AssetRef<DynamicFont>;

} // namespace widgets
