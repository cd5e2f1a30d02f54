#include "ui/shell/TextSize.h"

#include "framework/texts/TextSizeResolver.h"
#include "widgets/Label.h"

namespace ui::shell {

static int SizeOf(LetterSize size, const framework::TextSizeResolver& sizes) {
    switch (size) {
    case LetterSize::S:
        return sizes.STextSize;
    case LetterSize::M:
        return sizes.MTextSize;
    case LetterSize::L:
        return sizes.LTextSize;
    case LetterSize::XL:
        return sizes.XLTextSize;
    case LetterSize::XXL:
        return sizes.XXLTextSize;
    case LetterSize::XXXL:
        return sizes.XXXLTextSize;
    case LetterSize::XXXXL:
        break;
    }
    return sizes.XXXXLTextSize;
}

void TextSize::OnFrame(float) {
    Apply();
    SetEnabled(false);
}

void TextSize::Apply() {
    auto* sizes = framework::TextSizeResolver::Instance();
    auto* label = Get<widgets::Label>();
    if (sizes && label)
        label->fontSize = SizeOf(size, *sizes);
}

} // namespace ui::shell
