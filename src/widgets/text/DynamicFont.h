#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Texture.h"

namespace widgets {

enum class FontStyle { Normal, Bold, Italic, BoldAndItalic };
BOOST_DESCRIBE_ENUM(FontStyle, Normal, Bold, Italic, BoldAndItalic)

/// Where a character's picture lies around the pen, in whole units with y up from the base line, and in the texture.
struct CharacterInfo {
    float minX = 0, maxX = 0, minY = 0, maxY = 0;
    float advance = 0;
    glm::vec2 topLeft{0}, bottomLeft{0}, bottomRight{0}, topRight{0};
};

/// Letters that a font draws as one, joined to their neighbours or with marks around them.
struct JoinedLetter {
    size_t begin = 0, length = 1; ///< in the word
    char32_t character = 0; ///< by which the font finds it; no real one
};

/// A font that draws characters of any size on request.
class DynamicFont {
public:
    virtual ~DynamicFont() = default;

    /// By its name in the list of fonts, "fonts.json": "regular", "light", "bold". None, and logged, when it isn't
    /// there or can't be opened.
    static std::shared_ptr<DynamicFont> Load(const std::string& name);

    /// How a word looks in a script whose letters change beside each other. Nothing when each stands for itself.
    virtual std::vector<JoinedLetter> Join(std::u16string_view) { return {}; }

    /// None for a character that nothing can be seen of. Valid until the next call.
    virtual const CharacterInfo* Find(char32_t character, int size, FontStyle style) = 0;
    virtual std::shared_ptr<engine::Texture> GetTexture() = 0;
    /// Changes when texture coordinates given out before are no longer right.
    virtual unsigned Generation() const { return 0; }
};

using FontRef = engine::AssetRef<DynamicFont>;

} // namespace widgets
