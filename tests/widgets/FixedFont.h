#pragma once

#include "widgets/text/CustomPrintedTextUIText.h"

namespace widgets {

/// A font whose characters are 10 units wide and 20 units high. This includes margins of 1 unit on the left and right,
/// and of 2 units above and below.
inline const BitmapFont& FixedFont() {
    static const BitmapFont font = [] {
        BitmapFont made;
        made.defaultSize = 20;
        for (char32_t character = ' '; character < 127; ++character)
            made.glyphs[character] = {0, 0, 8, 16, 1, 2, 10, 0, {}};
        for (char32_t character : {U'字', U'文', U'。', U'Ж', U'😀', U'•'})
            made.glyphs[character] = made.glyphs['A'];
        made.texture = std::make_shared<engine::Texture>(64, 64);
        return made;
    }();
    return font;
}

/// Returns a printer that uses FixedFont(), for a box of this size.
inline TextPrinter FixedPrinter(int width = 1000000, int height = 1000000) {
    TextPrinter printer;
    printer.bitmapFont = &FixedFont();
    printer.fontSize = 20;
    printer.encoding = true;
    printer.rectWidth = printer.regionWidth = width;
    printer.rectHeight = printer.regionHeight = height;
    printer.Update();
    return printer;
}

} // namespace widgets
