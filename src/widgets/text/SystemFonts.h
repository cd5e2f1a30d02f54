#pragma once

#include <string>

typedef struct FT_FaceRec_* FT_Face;

namespace widgets {

/// The fonts that this machine has.
class SystemFonts {
public:
    /// One that has the character and is as heavy as the given font, as a file with its place in it: "file#2". Empty
    /// when there is none.
    static std::string FileWith(char32_t character, FT_Face like);
};

} // namespace widgets
