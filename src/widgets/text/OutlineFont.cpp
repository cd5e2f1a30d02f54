#include "widgets/text/OutlineFont.h"

#include "engine/core/Log.h"
#include "widgets/text/SystemFonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <harfbuzz/hb-ft.h>
#include <unicode/uchar.h>

#include <cmath>
#include <cstring>

namespace widgets {

using engine::Texture;

constexpr int textureWidth = 1024, initialTextureHeight = 512, maxTextureHeight = 8192;
constexpr int gap = 1; ///< transparent pixels between characters in the texture
constexpr int texels = OutlineFont::oversampling;
constexpr float freeTypeScale = 64 * texels; ///< converts font sizes to FreeType's unit, 1/64 of a texture pixel
constexpr char32_t firstShapedCode = 0x110000; ///< all Unicode characters have lower codes

static FT_Library Library() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made))
            throw std::runtime_error("FreeType can't be initialised");
        return made;
    }();
    return library;
}

OutlineFont::OutlineFont(std::vector<std::string> files) : packer(textureWidth, initialTextureHeight) {
    for (auto& file : files)
        faces.push_back({std::move(file)});
    if (faces.empty() || !Open(faces[0]))
        throw std::runtime_error(faces.empty() ? "the font has no files" : "can't open the font file " + faces[0].file);
    texture = std::make_shared<Texture>(textureWidth, initialTextureHeight, Texture::Format::Coverage);
}

OutlineFont::~OutlineFont() {
    for (auto& face : faces)
        if (face.face)
            FT_Done_Face(face.face);
}

/// Opens the font file on first use, because fallback fonts are large. Returns null if it can't be opened.
FT_Face OutlineFont::Open(Face& face) {
    if (std::exchange(face.opened, true))
        return face.face;
    auto mark = face.file.rfind('#');
    FT_Long index = mark == face.file.npos ? 0 : std::atoi(face.file.c_str() + mark + 1);
    if (FT_New_Face(Library(), face.file.substr(0, mark).c_str(), index, &face.face)) {
        engine::Log::Warning("can't open the font file " + face.file);
        face.face = nullptr;
    }
    return face.face;
}

/// Returns false for spaces, control characters and the like. These need no replacement character if a font lacks them.
static bool IsVisible(char32_t character) {
    return !(U_GET_GC_MASK(UChar32(character)) & (U_GC_Z_MASK | U_GC_CC_MASK | U_GC_CS_MASK)) &&
           !u_hasBinaryProperty(UChar32(character), UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

FT_Face OutlineFont::FontFaceWith(char32_t character) {
    for (auto& each : faces)
        if (FT_Face face = Open(each); face && FT_Get_Char_Index(face, character))
            return face;
    if (!IsVisible(character) || missingCharacters.contains(character))
        return nullptr;
    if (std::string file = SystemFonts::FontFileWith(character, faces[0].face); !file.empty()) {
        faces.push_back({std::move(file)});
        return Open(faces.back());
    }
    missingCharacters.insert(character);
    return nullptr;
}

OutlineFont::LetterGlyphs OutlineFont::GlyphsOf(char32_t character) {
    if (character >= firstShapedCode)
        return shapedLetterGlyphs.at(character - firstShapedCode);
    if (FT_Face face = FontFaceWith(character))
        return {face, {{FT_Get_Char_Index(face, character)}}, {}};
    constexpr unsigned missing = 0; // glyph index of each font's replacement character
    return IsVisible(character) ? LetterGlyphs{faces[0].face, {{missing}}, {}} : LetterGlyphs{};
}

std::vector<ShapedLetter> OutlineFont::ShapeWord(std::u16string_view word) {
    auto found = words.find(word);
    if (found == words.end())
        found = words.emplace(word, ShapeUncached(word)).first;
    return found->second;
}

/// Combines glyphs that belong to the same characters into one letter.
std::vector<ShapedLetter> OutlineFont::ShapeUncached(std::u16string_view word) {
    FT_Face face = word.empty() ? nullptr : FontFaceWith(word.front());
    if (!face)
        return {};
    const std::shared_ptr<hb_face_t> tables(hb_ft_face_create_referenced(face), hb_face_destroy);
    const std::shared_ptr<hb_font_t> font(hb_font_create(tables.get()), hb_font_destroy);
    const std::shared_ptr<hb_buffer_t> buffer(hb_buffer_create(), hb_buffer_destroy);
    hb_buffer_add_utf16(buffer.get(), reinterpret_cast<const uint16_t*>(word.data()), int(word.size()), 0, -1);
    hb_buffer_guess_segment_properties(buffer.get());
    hb_shape(font.get(), buffer.get(), nullptr, 0);
    unsigned count = 0;
    const auto* glyphs = hb_buffer_get_glyph_infos(buffer.get(), &count);
    const auto* places = hb_buffer_get_glyph_positions(buffer.get(), nullptr);

    std::map<size_t, LetterGlyphs> letters; // letters by their index in the word
    for (unsigned i = 0; i < count; ++i) {
        if (glyphs[i].codepoint == 0)
            return {};
        LetterGlyphs& letter = letters.try_emplace(glyphs[i].cluster, LetterGlyphs{face, {}, 0}).first->second;
        letter.glyphs.push_back({glyphs[i].codepoint, *letter.advance + places[i].x_offset, places[i].y_offset});
        *letter.advance += places[i].x_advance;
    }
    std::vector<ShapedLetter> shaped;
    for (auto& [begin, letter] : letters) {
        if (!shaped.empty())
            shaped.back().length = begin - shaped.back().begin;
        shaped.push_back({begin, word.size() - begin, char32_t(firstShapedCode + shapedLetterGlyphs.size())});
        shapedLetterGlyphs.push_back(letter);
    }
    return shaped;
}

/// Joins the outlines of several glyphs.
class CombinedOutline {
public:
    void Add(const FT_Outline& outline, FT_Vector at) {
        if (points.size() + size_t(outline.n_points) > size_t(std::numeric_limits<short>::max()))
            return; // too many points for FreeType's counters
        const size_t before = points.size();
        for (int i = 0; i < outline.n_points; ++i)
            points.push_back({outline.points[i].x + at.x, outline.points[i].y + at.y});
        tags.insert(tags.end(), outline.tags, outline.tags + outline.n_points);
        for (int i = 0; i < outline.n_contours; ++i)
            ends.push_back(Number(before + size_t(outline.contours[i])));
        flags = outline.flags & ~FT_OUTLINE_OWNER;
    }
    FT_Outline Get() { ///< the result is valid until the next Add()
        return {Number(ends.size()), Number(points.size()), points.data(), tags.data(), ends.data(), flags};
    }

private:
    // Take these types from FreeType, because newer versions use unsigned ones.
    using Number = decltype(FT_Outline::n_points);
    using Tag = std::remove_pointer_t<decltype(FT_Outline::tags)>;
    std::vector<FT_Vector> points;
    std::vector<Tag> tags;
    std::vector<Number> ends;
    int flags = 0;
};

const CharacterInfo* OutlineFont::Find(char32_t character, int size, FontStyle style) {
    if (size < 1)
        return nullptr;
    uint64_t key = uint64_t(character) | uint64_t(size) << 24 | uint64_t(style) << 48;
    auto found = characters.find(key);
    if (found == characters.end()) {
        Drawn drawn = Draw(character, size, style);
        found = characters.emplace(key, drawn).first;
    }
    return found->second.exists ? &found->second.info : nullptr;
}

OutlineFont::Drawn OutlineFont::Draw(char32_t character, int size, FontStyle style) {
    const LetterGlyphs letter = GlyphsOf(character);
    FT_Face face = letter.face;
    if (!face || FT_Set_Pixel_Sizes(face, 0, FT_UInt(size * texels)))
        return {};
    CombinedOutline combined;
    for (const Glyph& glyph : letter.glyphs) {
        if (FT_Load_Glyph(face, glyph.index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP))
            return {};
        const auto& scale = face->size->metrics;
        combined.Add(face->glyph->outline, {FT_MulFix(glyph.x, scale.x_scale), FT_MulFix(glyph.y, scale.y_scale)});
    }
    FT_Outline outline = combined.Get();
    CharacterInfo info;
    info.advance = letter.advance ? float(*letter.advance * size) / float(face->units_per_EM)
                                  : float(face->glyph->linearHoriAdvance) / 65536 / texels;
    if (style == FontStyle::Bold || style == FontStyle::BoldAndItalic) {
        FT_Pos strength = FT_Pos(float(size) * freeTypeScale / 28);
        FT_Outline_Embolden(&outline, strength);
        info.advance += float(strength) / freeTypeScale;
    }
    if (style == FontStyle::Italic || style == FontStyle::BoldAndItalic) {
        FT_Matrix slant{0x10000, 0x3333, 0, 0x10000};
        FT_Outline_Transform(&outline, &slant);
    }
    FT_BBox box;
    FT_Outline_Get_CBox(&outline, &box);
    if (box.xMax > box.xMin && box.yMax > box.yMin) {
        info.minX = std::floor(float(box.xMin) / freeTypeScale);
        info.maxX = std::ceil(float(box.xMax) / freeTypeScale);
        info.minY = std::floor(float(box.yMin) / freeTypeScale);
        info.maxY = std::ceil(float(box.yMax) / freeTypeScale);
        constexpr float maxExtent = float(textureWidth - 2 * gap) / texels;
        constexpr char32_t inPlace = 0xFFFD; // replaces characters that are too large for the texture
        if (std::max(info.maxX - info.minX, info.maxY - info.minY) > maxExtent)
            return character == inPlace ? Drawn{} : Draw(inPlace, size, style);
        DrawIntoTexture(outline, info);
    }
    return {info, true};
}

void OutlineFont::DrawIntoTexture(FT_Outline& outline, CharacterInfo& info) {
    glm::ivec2 size(int(info.maxX - info.minX) * texels, int(info.maxY - info.minY) * texels);
    FT_Outline_Translate(&outline, FT_Pos(-info.minX * freeTypeScale), FT_Pos(-info.minY * freeTypeScale));
    std::vector<unsigned char> pixels(size_t(size.x) * size.y), flipped(pixels.size());
    FT_Bitmap bitmap{};
    bitmap.rows = unsigned(size.y);
    bitmap.width = unsigned(size.x);
    bitmap.pitch = size.x;
    bitmap.buffer = pixels.data();
    bitmap.num_grays = 256;
    bitmap.pixel_mode = FT_PIXEL_MODE_GRAY;
    FT_Outline_Get_Bitmap(Library(), &outline, &bitmap);
    for (int row = 0; row < size.y; ++row)
        std::memcpy(&flipped[size_t(row) * size.x], &pixels[size_t(size.y - 1 - row) * size.x], size_t(size.x));

    glm::ivec2 place = AllocateSpace(size + 2 * gap) + gap;
    texture->Update(place.x, place.y, size.x, size.y, flipped);
    glm::vec2 min = glm::vec2(place) / texture->Size(), max = glm::vec2(place + size) / texture->Size();
    info.uvBottomLeft = min;
    info.uvTopLeft = {min.x, max.y};
    info.uvTopRight = max;
    info.uvBottomRight = {max.x, min.y};
}

/// Returns a free position in the texture. If the texture is full, enlarges it, or clears it if it already has its
/// maximum size. Cleared characters are redrawn when needed.
glm::ivec2 OutlineFont::AllocateSpace(glm::ivec2 size) {
    while (true) {
        if (auto place = packer.Add(size))
            return *place;
        ++textureVersion;
        int height = texture->Height() * 2;
        if (height > maxTextureHeight) {
            characters.clear();
            packer = ShelfPacker(textureWidth, maxTextureHeight);
            texture = std::make_shared<Texture>(textureWidth, maxTextureHeight, Texture::Format::Coverage);
            return packer.Add(size).value_or(glm::ivec2(0));
        }
        auto larger = std::make_shared<Texture>(textureWidth, height, Texture::Format::Coverage);
        larger->Update(0, 0, textureWidth, texture->Height(), texture->Pixels());
        texture = std::move(larger);
        packer.Grow(height);
        for (auto& [key, drawn] : characters)
            for (auto* corner :
                 {&drawn.info.uvTopLeft, &drawn.info.uvBottomLeft, &drawn.info.uvBottomRight, &drawn.info.uvTopRight})
                corner->y *= 0.5f;
    }
}

} // namespace widgets
