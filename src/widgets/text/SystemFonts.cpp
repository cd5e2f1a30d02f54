#include "widgets/text/SystemFonts.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_TRUETYPE_TABLES_H

#include <memory>

namespace widgets {

using Pattern = std::shared_ptr<FcPattern>;

static Pattern FontPatternFor(char32_t character, FT_Face like) {
    const std::shared_ptr<FcCharSet> characters(FcCharSetCreate(), FcCharSetDestroy);
    FcCharSetAddChar(characters.get(), character);
    Pattern pattern(FcPatternCreate(), FcPatternDestroy);
    FcPatternAddCharSet(pattern.get(), FC_CHARSET, characters.get());
    FcPatternAddBool(pattern.get(), FC_SCALABLE, FcTrue);
    FcPatternAddBool(pattern.get(), FC_COLOR, FcFalse);
    FcPatternAddString(pattern.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>("sans-serif"));
    if (auto* weights = static_cast<TT_OS2*>(FT_Get_Sfnt_Table(like, FT_SFNT_OS2)))
        FcPatternAddInteger(pattern.get(), FC_WEIGHT, FcWeightFromOpenType(weights->usWeightClass));
    return pattern;
}

/// Returns true if the font has the character, is scalable and has no colours. The system's best match may lack one of
/// these properties.
static bool IsUsableFont(FcPattern* font, char32_t character) {
    FcCharSet* characters = nullptr;
    FcBool isScalable = FcFalse, hasColors = FcFalse;
    FcPatternGetBool(font, FC_SCALABLE, 0, &isScalable);
    FcPatternGetBool(font, FC_COLOR, 0, &hasColors);
    return isScalable && !hasColors && FcPatternGetCharSet(font, FC_CHARSET, 0, &characters) == FcResultMatch &&
           FcCharSetHasChar(characters, character);
}

std::string SystemFonts::FontFileWith(char32_t character, FT_Face like) {
    const Pattern wanted = FontPatternFor(character, like);
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    FcResult result = FcResultNoMatch;
    const Pattern font(FcFontMatch(nullptr, wanted.get(), &result), FcPatternDestroy);
    FcChar8* file = nullptr;
    int place = 0;
    if (!font || !IsUsableFont(font.get(), character) ||
        FcPatternGetString(font.get(), FC_FILE, 0, &file) != FcResultMatch)
        return "";
    FcPatternGetInteger(font.get(), FC_INDEX, 0, &place);
    return reinterpret_cast<const char*>(file) + ("#" + std::to_string(place));
}

} // namespace widgets
