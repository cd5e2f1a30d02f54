#pragma once

#include "widgets/drawing/ShelfPacker.h"
#include "widgets/text/DynamicFont.h"

#include <set>
#include <unordered_map>

typedef struct FT_FaceRec_* FT_Face;
struct FT_Outline_;

namespace widgets {

/// A scalable font from files: a character is taken from the first one that has it, else from the system's fonts. Where
/// these lack it too, a sign of its own shows that something is missing. Characters are drawn into one growing picture,
/// finer than the display's pixels, so that they stay sharp at any place and a little enlarged.
class OutlineFont : public DynamicFont {
public:
    /// Files may end in "#2" for the third font within. Throws std::runtime_error when the first can't be opened.
    explicit OutlineFont(std::vector<std::string> files);
    ~OutlineFont() override;

    std::vector<JoinedLetter> Join(std::u16string_view word) override;
    const CharacterInfo* Find(char32_t character, int size, FontStyle style) override;
    std::shared_ptr<engine::Texture> GetTexture() override { return texture; }
    unsigned Generation() const override { return generation; }

    static constexpr int oversampling = 3; ///< pixels of the texture to a unit

private:
    struct Face {
        std::string file;
        FT_Face face = nullptr;
        bool opened = false;
    };
    /// A glyph of a letter, in the font's own units.
    struct Part {
        unsigned glyph = 0;
        int x = 0, y = 0;
    };
    struct Letter {
        FT_Face face = nullptr; ///< none when there is nothing to see
        std::vector<Part> parts;
        std::optional<int> advance; ///< the glyph's own unless given
    };
    struct Drawn {
        CharacterInfo info;
        bool exists = false;
    };

    FT_Face Open(Face& face);
    FT_Face FaceWith(char32_t character);
    Letter LetterOf(char32_t character);
    std::vector<JoinedLetter> Shape(std::u16string_view word);
    Drawn Draw(char32_t character, int size, FontStyle style);
    void AddPicture(FT_Outline_& outline, CharacterInfo& info);
    glm::ivec2 MakeRoom(glm::ivec2 size);

    std::vector<Face> faces;
    std::set<char32_t> lacking; ///< no font of the system has them
    std::map<std::u16string, std::vector<JoinedLetter>, std::less<>> words;
    std::vector<Letter> joined; ///< of these words
    std::unordered_map<uint64_t, Drawn> characters;
    std::shared_ptr<engine::Texture> texture;
    ShelfPacker packer;
    unsigned generation = 0;
};

} // namespace widgets
