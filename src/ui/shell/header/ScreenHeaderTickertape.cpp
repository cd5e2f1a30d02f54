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
    if (text != scrollingText)
        StopScrolling();
    if (Length(text) <= CHAR_COUNT)
        return;
    if (scrollingText.empty())
        StartScrolling(*label);
    const float width = widgets::LocalRectOf(*GetObject().Parent()).Size().x + left.absolute * -2;
    const float way = width + label->PrintedSize().x;
    scrollProgress += seconds / (float(Length(text)) * DURATION_COFF);
    scrollProgress -= std::floor(scrollProgress);
    auto place = GetTransform().LocalPosition();
    place.x = way * (0.5f - scrollProgress);
    GetTransform().SetLocalPosition(place);
}

void ScreenHeaderTickertape::StartScrolling(widgets::Label& label) {
    left = label.left;
    right = label.right;
    const float width = label.LocalSize().x;
    scrollingText = label.PrintedText();
    label.left.target = label.right.target = nullptr;
    const int height = label.Height();
    label.overflowMethod = widgets::Overflow::ResizeFreely;
    const int whole = int(std::ceil(label.PrintedSize().x)) + 1;
    label.overflowMethod = widgets::Overflow::ClampContent;
    label.SetSize(whole, height);
    scrollProgress = width / (width + float(whole)); // the title starts at the left edge
}

void ScreenHeaderTickertape::StopScrolling() {
    auto* label = Get<widgets::Label>();
    if (scrollingText.empty() || !label)
        return;
    scrollingText.clear();
    label->left = left;
    label->right = right;
    label->overflowMethod = widgets::Overflow::ShrinkContent;
}

} // namespace ui::shell
