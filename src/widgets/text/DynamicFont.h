#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Texture.h"

namespace widgets {

enum class FontStyle { Normal, Bold, Italic, BoldAndItalic };
BOOST_DESCRIBE_ENUM(FontStyle, Normal, Bold, Italic, BoldAndItalic)

/// Position of a character relative to the pen, in whole units with y up from the baseline, and its corners in the
/// texture.
struct CharacterInfo {
    float minX = 0, maxX = 0, minY = 0, maxY = 0;
    float advance = 0;
    glm::vec2 topLeft{0}, bottomLeft{0}, bottomRight{0}, topRight{0};
};

/// Characters that the font draws as one letter, for example because they are joined or have marks.
struct JoinedLetter {
    size_t begin = 0, length = 1; ///< index and length in the word
    char32_t character = 0; ///< code to pass to Find(), outside of the Unicode range
};

/// A font that draws characters of any size on request.
class DynamicFont {
public:
    virtual ~DynamicFont() = default;

    /// Returns the font with this name in "fonts.json": "regular", "light" or "bold". If it is missing or can't be
    /// opened, logs an error and returns null.
    static std::shared_ptr<DynamicFont> Load(const std::string& name);

    /// Returns the letters of a word in a script such as Arabic, in which the shape of a letter depends on its
    /// neighbours. Returns an empty list if each character is drawn separately.
    virtual std::vector<JoinedLetter> Join(std::u16string_view) { return {}; }

    /// Returns the character's position and texture coordinates, which are valid until the next call. Draws the
    /// character if necessary. Returns null for an invisible character that no font has.
    virtual const CharacterInfo* Find(char32_t character, int size, FontStyle style) = 0;
    virtual std::shared_ptr<engine::Texture> GetTexture() = 0;
    /// Returns a number that changes when the texture coordinates of earlier results become invalid.
    virtual unsigned Generation() const { return 0; }
};

using FontRef = engine::AssetRef<DynamicFont>;

} // namespace widgets
