#include "widgets/text/TextLayout.h"

namespace widgets {

glm::vec2 CustomPrintedTextUIText::CalculatePrintedSize(std::u16string_view text) {
    return text.empty() ? glm::vec2(0) : TextLayout(*this, text).size;
}

int CustomPrintedTextUIText::CalculateOffsetToFit(std::u16string_view text) {
    if (text.empty() || regionWidth < 1)
        return 0;
    constexpr float unlimited = std::numeric_limits<float>::max();
    const TextLayout line(*this, text, unlimited);
    float remaining = float(regionWidth);
    size_t fitting = text.size();
    for (auto item = line.items.rbegin(); item != line.items.rend(); ++item) {
        if (!item->IsPrinted())
            continue;
        remaining -= item->right - item->left + finalSpacingX;
        if (remaining < 0)
            return int(fitting);
        fitting = item->index;
    }
    return 0;
}

} // namespace widgets
