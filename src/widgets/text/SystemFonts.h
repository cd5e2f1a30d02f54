#pragma once

#include <string>

typedef struct FT_FaceRec_* FT_Face;

namespace widgets {

/// Finds fonts that are installed on this machine.
class SystemFonts {
public:
    /// Returns the file and index of a font that has the character, such as "file#2", with about the same weight as
    /// `like`. Returns an empty text if there is none.
    static std::string FileWith(char32_t character, FT_Face like);
};

} // namespace widgets
