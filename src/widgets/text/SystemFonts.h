#pragma once

#include <string>

typedef struct FT_FaceRec_* FT_Face;

namespace widgets {

/// Finds fonts that are installed on this machine.
class SystemFonts {
public:
    /// Finds a font that contains the character and has about the same weight as `like`. Returns the path of the font
    /// file and the index of the font in this file, as "PATH#INDEX". Returns an empty string if there is no such font.
    static std::string FontFileWith(char32_t character, FT_Face like);
};

} // namespace widgets
