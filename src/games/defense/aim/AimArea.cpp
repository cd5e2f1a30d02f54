#include "games/defense/aim/AimArea.h"

#include "engine/physics/Physics.h"
#include "games/defense/aim/Angles.h"

namespace games::defense {

void AimArea::SetMaxLRBounds() {
    auto* view = View();
    if (!view)
        return;
    using Vertex = engine::Mesh::Vertex;
    const glm::vec3 up(0, 1, 0);
    view->mesh = std::make_shared<engine::Mesh>(
        std::vector<Vertex>{{{0, 0, 0}, up, {0.5f, 0.5f}}, {{-0.5f, 0, 1}, up, {0, 1}}, {{0.5f, 0, 1}, up, {1, 1}}},
        std::vector<uint32_t>{0, 1, 2});
    SetAreaViewColor(meshColor);
}

void AimArea::SetScaleSize(float scaleSize) {
    if (View())
        areaViewGO->transform.SetLocalScale({scaleSize, areaViewGO->transform.LocalScale().y, distance});
}

void AimArea::SetAreaViewColor(engine::Color color) {
    if (auto* view = areaViewGO ? areaViewGO->Get<engine::Renderer>() : nullptr)
        view->color = color;
}

bool AimArea::IsInSight(const engine::Object& object, engine::LayerMask occlusionLayers) const {
    const glm::vec3 from = GetTransform().Position(), to = object.transform.Position();
    const glm::vec3 way(to.x - from.x, 0, to.z - from.z);
    const float above = to.y - from.y, length = glm::length(way);
    if (above < 0 || above > heihgt || length > distance || AngleBetween(way, GetTransform().Forward()) > angle)
        return false;
    if (occlusionLayers.bits == 0 || length == 0)
        return true;
    const glm::vec3 eye = from + glm::vec3(0, heihgt * 0.5f, 0);
    return !engine::Physics::Get().CastRay(eye, way / length, length, occlusionLayers);
}

} // namespace games::defense
