#include "game_host/screen/OverlayPanel.h"

namespace game_host {

void OverlayPanel::SetText(const std::string& shown) {
    if (text->text != shown)
        text->text = shown;
}

void OverlayPanel::SetCovered(bool on) {
    Get<widgets::Widget>()->SetAlpha(on ? 0 : 1);
}

void OverlayPanel::OnFrame(float) {
    const float top = text->PrintedSize().y / 2;
    const float bottom = std::min(PlaceBelow(below, -top), PlaceBelow(belowToo, -top));
    if (!card)
        return;
    card->SetHeight(int(top - bottom + 2 * margin));
    card->GetTransform().SetLocalPosition({0, (top + bottom) / 2, 0});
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
