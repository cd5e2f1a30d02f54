#include "ui/shell/texts/TextSize.h"

#include "framework/texts/TextSizeResolver.h"
#include "widgets/Label.h"

namespace ui::shell {

using SizeResolver = framework::TextSizeResolver;

/// Pointers to the font sizes in TextSizeResolver, indexed by RelativeFontSize.
static constexpr int32_t SizeResolver::* members[] = {
    &SizeResolver::STextSize,   &SizeResolver::MTextSize,    &SizeResolver::LTextSize,    &SizeResolver::XLTextSize,
    &SizeResolver::XXLTextSize, &SizeResolver::XXXLTextSize, &SizeResolver::XXXXLTextSize};

static constexpr int32_t minFontSize = 26;

void TextSize::OnFrame(float) {
    Apply();
    SetEnabled(false);
}

void TextSize::Apply() {
    auto* sizes = SizeResolver::Instance();
    auto* label = Get<widgets::Label>();
    if (sizes && label)
        label->fontSize = std::max(sizes->*members[size_t(size)], minFontSize);
}

} // namespace ui::shell
