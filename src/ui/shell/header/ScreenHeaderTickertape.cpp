#include "ui/shell/header/ScreenHeaderTickertape.h"

#include "engine/core/Text.h"

namespace ui::shell {

static int Length(const std::string& text) {
    return int(engine::Utf16Length(text));
}

void ScreenHeaderTickertape::OnFrame(float seconds) {
    auto* label = Get<widgets::Label>();
    if (!label || !GetObject().Parent())
        return;
    const auto text = label->PrintedText();
    if (text != running)
        StandStill();
    if (Length(text) <= CHAR_COUNT)
        return;
    if (running.empty())
        Begin(*label);
    const float width = widgets::LocalRectOf(*GetObject().Parent()).Size().x + left.absolute * -2;
    const float way = width + label->PrintedSize().x;
    passed += seconds / (float(Length(text)) * DURATION_COFF);
    passed -= std::floor(passed);
    auto place = GetTransform().LocalPosition();
    place.x = way * (0.5f - passed);
    GetTransform().SetLocalPosition(place);
}

/// Starts scrolling the title. At first, the title begins at the left edge, so that its first words are visible.
void ScreenHeaderTickertape::Begin(widgets::Label& label) {
    left = label.left;
    right = label.right;
    const float width = label.LocalSize().x;
    running = label.PrintedText();
    label.left.target = label.right.target = nullptr;
    const int height = label.Height();
    label.overflowMethod = widgets::Overflow::ResizeFreely;
    const int whole = int(std::ceil(label.PrintedSize().x)) + 1;
    label.overflowMethod = widgets::Overflow::ClampContent;
    label.SetSize(whole, height);
    passed = width / (width + float(whole));
}

void ScreenHeaderTickertape::StandStill() {
    auto* label = Get<widgets::Label>();
    if (running.empty() || !label)
        return;
    running.clear();
    label->left = left;
    label->right = right;
    label->overflowMethod = widgets::Overflow::ShrinkContent;
}

} // namespace ui::shell
