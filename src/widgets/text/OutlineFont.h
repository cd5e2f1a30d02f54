#pragma once

#include "widgets/drawing/ShelfPacker.h"
#include "widgets/text/DynamicFont.h"

#include <unordered_map>

typedef struct FT_FaceRec_* FT_Face;

namespace widgets {

/// A scalable font from files: a character is taken from the first one that has it. Characters are drawn into one
/// growing picture, finer than the display's pixels, so that they stay sharp at any place and a little enlarged.
class OutlineFont : public DynamicFont {
public:
    /// Files may end in "#2" for the third font within. Throws std::runtime_error when the first can't be opened.
    explicit OutlineFont(std::vector<std::string> files);
    ~OutlineFont() override;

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
    struct Drawn {
        CharacterInfo info;
        bool exists = false;
    };

    FT_Face Open(Face& face);
    FT_Face FaceWith(char32_t character);
    Drawn Draw(char32_t character, int size, FontStyle style);
    void AddPicture(FT_Face face, CharacterInfo& info);
    glm::ivec2 MakeRoom(glm::ivec2 size);

    std::vector<Face> faces;
    std::unordered_map<uint64_t, Drawn> characters;
    std::shared_ptr<engine::Texture> texture;
    ShelfPacker packer;
    unsigned generation = 0;
};

} // namespace widgets
