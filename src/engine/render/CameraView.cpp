#include "engine/render/CameraView.h"

#include "engine/render/Renderer.h"

namespace engine {

void CameraView::CalculatePlanes() {
    auto row = [&](int i) { return glm::vec4(toClip[0][i], toClip[1][i], toClip[2][i], toClip[3][i]); };
    for (int axis = 0; axis < 3; ++axis) {
        planes[axis * 2] = row(3) + row(axis);
        planes[axis * 2 + 1] = row(3) - row(axis);
    }
}

bool CameraView::Sees(const Bounds& bounds) const {
    glm::vec3 center = bounds.center - position;
    for (auto& plane : planes) {
        glm::vec3 normal(plane);
        if (glm::dot(normal, center) + plane.w + glm::dot(glm::abs(normal), bounds.extents) < 0)
            return false;
    }
    return true;
}

bool CameraView::Sees(const Renderer& renderer) const {
    return renderer.IsActiveAndEnabled() && (layers >> (renderer.GetObject().layer & 31) & 1) &&
           Sees(renderer.WorldBounds());
}

} // namespace engine
