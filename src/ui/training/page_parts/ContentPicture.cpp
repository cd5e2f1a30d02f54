#include "ui/training/page_parts/ContentPicture.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/core/Rounding.h"

namespace ui::training {

static constexpr double TOP_ANCHOR_COFF = 5.294117647058824;
static constexpr double TOP_ANCHOR_MAX_FOR_COFF = 136;

void ContentPicture::OnCreated() {
    Get<widgets::Image>()->onSizeChanged.Add({this, &ContentPicture::Fit});
}

void ContentPicture::Show(const std::string& pictureKey) {
    Release();
    key = pictureKey;
    if (auto* content = cloud::ContentDataManager::Instance())
        Get<widgets::Image>()->SetTexture(content->LoadRawFileTexture(*this, key));
    Fit();
}

void ContentPicture::Release() {
    auto* content = cloud::ContentDataManager::Instance();
    if (content && !key.empty())
        content->UnloadRawFileTexture(*this, key);
    key.clear();
}

void ContentPicture::Fit() {
    auto& image = *Get<widgets::Image>();
    auto texture = image.GetTexture();
    const glm::vec2 size = image.LocalSize();
    if (!texture || texture->Width() == 0 || texture->Height() == 0 || size.x <= 0 || size.y <= 0)
        return;
    const glm::vec2 scales = size / texture->Size();
    const glm::vec2 whole = texture->Size() * std::max(scales.x, scales.y);
    const int wanted = engine::Truncate(size.x / TOP_ANCHOR_COFF * topAnchor / TOP_ANCHOR_MAX_FOR_COFF);
    const float above = glm::clamp(float(wanted), 0.f, whole.y - size.y);
    const glm::vec2 part = size / whole;
    image.uvRect = {(1 - part.x) / 2, 1 - above / whole.y - part.y, part.x, part.y};
}

} // namespace ui::training
