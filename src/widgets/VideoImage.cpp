#include "widgets/VideoImage.h"

namespace widgets {

void VideoImage::BeforeRefresh() {
    auto* shown = player ? &*player : GetObject().Get<engine::VideoPlayer>();
    // Show nothing until the player is prepared, because GetTexture() would wait for the file.
    SetTexture(shown && shown->IsPrepared() ? shown->GetTexture() : nullptr);
    if (covers && texture)
        uvRect = CroppedUvRect(texture->Size());
    Image::BeforeRefresh();
}

/// Returns the largest centred part of the video that has the widget's aspect ratio, in texture coordinates.
glm::vec4 VideoImage::CroppedUvRect(glm::vec2 videoSize) const {
    glm::vec2 scale = videoSize / glm::max(glm::vec2(Width(), Height()), 1.f);
    glm::vec2 part = std::min(scale.x, scale.y) / scale;
    return {(1.f - part) * 0.5f, part};
}

} // namespace widgets
