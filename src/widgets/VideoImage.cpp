#include "widgets/VideoImage.h"

namespace widgets {

void VideoImage::BeforeFill() {
    auto* shown = player ? &*player : GetObject().Get<engine::VideoPlayer>();
    // If the player isn't prepared yet, GetTexture() would wait for the file.
    SetTexture(shown && shown->IsPrepared() ? shown->GetTexture() : nullptr);
    if (covers && texture)
        uvRect = CoveringPart(texture->Size());
    Image::BeforeFill();
}

/// Returns the largest part in the middle of the picture that has the aspect ratio of the rectangle, in texture
/// coordinates.
glm::vec4 VideoImage::CoveringPart(glm::vec2 picture) const {
    glm::vec2 scale = picture / glm::max(glm::vec2(Width(), Height()), 1.f);
    glm::vec2 part = std::min(scale.x, scale.y) / scale;
    return {(1.f - part) * 0.5f, part};
}

} // namespace widgets
