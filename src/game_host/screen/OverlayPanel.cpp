#include "game_host/screen/OverlayPanel.h"

#include "framework/texts/TextSizeResolver.h"

namespace game_host {

void OverlayPanel::SetText(const std::string& shown) {
    if (text->text != shown)
        text->text = shown;
}

void OverlayPanel::SetCovered(bool on) {
    Get<widgets::Widget>()->SetAlpha(on ? 0 : 1);
}

void OverlayPanel::OnStarted() {
    auto* sizes = framework::TextSizeResolver::Instance();
    if (!sizes)
        return;
    text->fontSize = sizes->XXXLTextSize;
    for (auto& button : {below, belowToo})
        if (auto* label = button ? button->Get<widgets::Label>() : nullptr)
            label->fontSize = sizes->XXLTextSize;
}

void OverlayPanel::OnFrame(float) {
    if (std::string now = text->PrintedText(); now != evened) {
        EvenLines();
        evened = std::move(now);
    }
    const float top = text->PrintedSize().y / 2;
    const float bottom = std::min(PlaceBelow(below, -top), PlaceBelow(belowToo, -top));
    if (!card)
        return;
    card->SetHeight(int(top - bottom + 2 * margin));
    card->GetTransform().SetLocalPosition({0, (top + bottom) / 2, 0});
}

void OverlayPanel::EvenLines() {
    if (!fullWidth)
        fullWidth = text->Width();
    text->SetWidth(fullWidth);
    const float height = text->PrintedSize().y;
    int tooNarrow = fullWidth / 3, wide = fullWidth;
    while (wide - tooNarrow > 4) {
        const int middle = (tooNarrow + wide) / 2;
        text->SetWidth(middle);
        (text->PrintedSize().y > height ? tooNarrow : wide) = middle;
    }
    text->SetWidth(wide);
}

float OverlayPanel::PlaceBelow(widgets::Widget* button, float textEdge) const {
    if (!button || !button->GetObject().IsActive())
        return textEdge;
    auto& transform = button->GetTransform();
    const float height = float(button->Height());
    transform.SetLocalPosition({transform.LocalPosition().x, textEdge - buttonsOffset - height / 2, 0});
    return textEdge - buttonsOffset - height;
}

} // namespace game_host
