#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Texture.h"

namespace widgets {

enum class FontStyle { Normal, Bold, Italic, BoldAndItalic };
BOOST_DESCRIBE_ENUM(FontStyle, Normal, Bold, Italic, BoldAndItalic)

/// Where a character is drawn, relative to the pen, in whole units with y up from the baseline, and where it is in the
/// texture.
struct CharacterInfo {
    float minX = 0, maxX = 0, minY = 0, maxY = 0;
    float advance = 0;
    glm::vec2 topLeft{0}, bottomLeft{0}, bottomRight{0}, topRight{0};
};

/// Characters that the font draws as one, because they are joined to their neighbours or have marks.
struct JoinedLetter {
    size_t begin = 0, length = 1; ///< index and length in the word
    char32_t character = 0; ///< code to pass to Find(), outside of the Unicode range
};

/// A font that draws characters of any size on request.
class DynamicFont {
public:
    virtual ~DynamicFont() = default;

    /// Returns the font with this name in "fonts.json": "regular", "light", "bold". Returns null if it is missing or
    /// can't be opened, which is logged.
    static std::shared_ptr<DynamicFont> Load(const std::string& name);

    /// Shapes a word in a script whose letters change beside each other, such as Arabic. Returns nothing if each
    /// character is drawn by itself.
    virtual std::vector<JoinedLetter> Join(std::u16string_view) { return {}; }

    /// Returns null for an invisible character that no font has. The result is valid until the next call.
    virtual const CharacterInfo* Find(char32_t character, int size, FontStyle style) = 0;
    virtual std::shared_ptr<engine::Texture> GetTexture() = 0;
    /// Changes when texture coordinates that were returned before become invalid.
    virtual unsigned Generation() const { return 0; }
};

using FontRef = engine::AssetRef<DynamicFont>;

} // namespace widgets
