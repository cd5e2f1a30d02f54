#include "ui/shell/texts/TextSize.h"

#include "framework/texts/TextSizeResolver.h"
#include "widgets/Label.h"

namespace ui::shell {

using Sizes = framework::TextSizeResolver;

/// Pointers to the font sizes in TextSizeResolver, indexed by LetterSize.
static constexpr int32_t Sizes::* members[] = {&Sizes::STextSize,    &Sizes::MTextSize,   &Sizes::LTextSize,
                                               &Sizes::XLTextSize,   &Sizes::XXLTextSize, &Sizes::XXXLTextSize,
                                               &Sizes::XXXXLTextSize};

static constexpr int32_t minFontSize = 26;

void TextSize::OnFrame(float) {
    Apply();
    SetEnabled(false);
}

void TextSize::Apply() {
    auto* sizes = Sizes::Instance();
    auto* label = Get<widgets::Label>();
    if (sizes && label)
        label->fontSize = std::max(sizes->*members[size_t(size)], minFontSize);
}

} // namespace ui::shell
