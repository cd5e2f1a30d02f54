#include "game_host/screen/OverlayPanel.h"

#include "framework/texts/TextSizeResolver.h"

namespace game_host {

static constexpr float buttonsOffset = 35; ///< distance between text and buttons, in layout units
static constexpr float noteOffset = 15; ///< distance between text and note, in layout units
static constexpr float margin = 45; ///< space above and below the panel's content, in layout units

void OverlayPanel::SetText(const std::string& shown) {
    if (text->text != shown)
        text->text = shown;
}

void OverlayPanel::SetCovered(bool on) {
    Get<widgets::Widget>()->SetAlpha(on ? 0 : 1);
}

/// Prepares the panel before it is first drawn. After the computer has slept, no frame runs until the next input.
void OverlayPanel::OnEnabled() {
    SetFontSizes();
    Arrange();
}

void OverlayPanel::SetFontSizes() {
    auto* sizes = framework::TextSizeResolver::Instance();
    if (!sizes)
        return;
    text->fontSize = sizes->XXXLTextSize;
    if (note)
        note->fontSize = sizes->XLTextSize;
    for (auto& button : {firstControl, secondControl})
        if (auto* label = button ? button->Get<widgets::Label>() : nullptr)
            label->fontSize = sizes->XXLTextSize;
}

void OverlayPanel::Arrange() {
    if (std::string now = text->PrintedText(); now != balancedText) {
        BalanceLines();
        balancedText = std::move(now);
    }
    const float top = text->PrintedSize().y / 2;
    const float textEdge = PlaceBelow(note, -top, noteOffset);
    const float bottom =
        std::min(PlaceBelow(firstControl, textEdge, buttonsOffset), PlaceBelow(secondControl, textEdge, buttonsOffset));
    if (!card)
        return;
    card->SetHeight(int(top - bottom + 2 * margin));
    card->GetTransform().SetLocalPosition({0, (top + bottom) / 2, 0});
}

void OverlayPanel::BalanceLines() {
    if (!maxTextWidth)
        maxTextWidth = text->Width();
    text->SetWidth(maxTextWidth);
    const float height = text->PrintedSize().y;
    int tooNarrow = maxTextWidth / 3, wide = maxTextWidth;
    while (wide - tooNarrow > 4) {
        const int middle = (tooNarrow + wide) / 2;
        text->SetWidth(middle);
        (text->PrintedSize().y > height ? tooNarrow : wide) = middle;
    }
    text->SetWidth(wide);
}

float OverlayPanel::PlaceBelow(widgets::Widget* widget, float textEdge, float offset) {
    if (!widget || !widget->GetObject().IsActive())
        return textEdge;
    auto& transform = widget->GetTransform();
    const float height = widget->LocalSize().y;
    transform.SetLocalPosition({transform.LocalPosition().x, textEdge - offset - height / 2, 0});
    return textEdge - offset - height;
}

} // namespace game_host
