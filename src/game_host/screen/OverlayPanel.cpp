#include "game_host/screen/OverlayPanel.h"

namespace game_host {

void OverlayPanel::SetText(const std::string& shown) {
    if (text->text != shown)
        text->text = shown;
}

void OverlayPanel::OnFrame(float) {
    Place(below);
    Place(belowToo);
}

void OverlayPanel::Place(widgets::Widget* button) {
    if (!button)
        return;
    auto& transform = button->GetTransform();
    auto position = transform.LocalPosition();
    position.y = -(buttonsOffset + text->PrintedSize().y / 2 + float(button->Height()) / 2);
    transform.SetLocalPosition(position);
}

} // namespace game_host
