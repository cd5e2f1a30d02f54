#include "ui/training/page_parts/BannerHeader.h"

#include "engine/scene/Transform.h"

namespace ui::training {

/// Returns how far the banner has been scrolled beyond the panel's upper edge, in layout units.
static float ScrolledDistance(widgets::Panel& panel, widgets::Widget& banner) {
    const glm::mat4 toPanel = glm::inverse(panel.GetTransform().ToWorld()) * banner.GetTransform().ToWorld();
    return (toPanel * glm::vec4(banner.LocalRect().max, 0, 1)).y - panel.LocalRect().max.y;
}

void BannerHeader::OnLateFrame(float) {
    constexpr float gone = 0.985f;
    const float way = banner->LocalSize().y - bar->LocalSize().y;
    const float ratio = way > 0 ? engine::Clamp01(ScrolledDistance(scrollView->GetPanel(), *banner) / way) : 1;
    words->SetAlpha(1 - ratio);
    fade->SetAlpha(ratio);
    const bool isHeaderVisible = ratio > gone;
    header->SetAlpha(isHeaderVisible ? 1.f : 0.f);
    bar->collider = isHeaderVisible; // otherwise, the invisible header would keep the user from scrolling the banner
}

} // namespace ui::training
