#include "framework/texts/TextSizeResolver.h"

#include "engine/host/Phone.h"

namespace framework {

void TextSizeResolver::OnStarted() {
    const glm::ivec2 display = engine::Phone::Get().ScreenSize();
    if (display == glm::ivec2(750, 1334) || display == glm::ivec2(1080, 1920))
        SetBigSizes();
    else
        SetSmallSizes();
}

void TextSizeResolver::SetBigSizes() {
    XXXXLTextSize = BigXXXXLTextSize - 7;
    XXXLTextSize = BigXXXLTextSize - 7;
    XXLTextSize = BigXXLTextSize - 8;
    XLTextSize = BigXLTextSize - 5;
    LTextSize = BigLTextSize;
    MTextSize = BigMTextSize;
    STextSize = BigSTextSize;
}

void TextSizeResolver::SetSmallSizes() {
    XXXXLTextSize = SmallXXXXLTextSize - 7;
    XXXLTextSize = SmallXXXLTextSize - 7;
    XXLTextSize = SmallXXLTextSize - 8;
    XLTextSize = SmallXLTextSize - 5;
    LTextSize = SmallLTextSize;
    MTextSize = SmallMTextSize;
    STextSize = SmallSTextSize;
}

} // namespace framework
