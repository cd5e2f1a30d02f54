#include "games/planes/backdrop/PlaneSizer.h"

#include "engine/render/Camera.h"
#include "game_host/feedback/SuccessMeter.h"

#include <cmath>

namespace games::planes {

/// Aspect ratio of the view for which the textures were drawn. A wider view shows more of each texture.
static constexpr float designAspect = 16 / 9.f;

void PlaneSizer::OnFrame(float seconds) {
    if (game_host::SuccessMeter::IsPaused())
        return;
    shift += seconds * scrollSpeed;
    shift -= std::floor(shift);
    Get<engine::MeshRenderer>()->GetOrMakeOwnMaterial().textureOffset = {shift, 0};
}

void PlaneSizer::OnLateFrame(float) {
    const engine::Camera& camera = *engine::Camera::Main();
    const float half = camera.orthographicSize, height = 2 * half * HeightCoeff;
    const glm::vec3 scale(2 * half * camera.Aspect() * 0.1f, 1, height * 0.1f);
    GetTransform().SetLocalScale(scale);
    Get<engine::MeshRenderer>()->GetOrMakeOwnMaterial().textureScale.x = camera.Aspect() / designAspect;

    glm::vec3 place = GetTransform().Position();
    switch (Align) {
    case AlignMode::None:
        return;
    case AlignMode::CameraCenter:
        place.y = camera.GetTransform().Position().y + BottomOffset;
        break;
    case AlignMode::CameraBottom:
        place.y = BottomOffset + scale.x / 3 - half;
        break;
    case AlignMode::Bottom:
        place.y = height * 0.5f + BottomOffset;
        break;
    }
    GetTransform().SetPosition(place);
}

} // namespace games::planes
