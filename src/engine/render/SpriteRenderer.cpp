#include "engine/render/SpriteRenderer.h"

namespace engine {

static constexpr float PixelsPerUnit = 100;

SpriteRenderer::SpriteRenderer() {
    material = Material::Load("transparent");
}

glm::vec2 SpriteRenderer::Size() const {
    if (size != glm::vec2(0) || !texture)
        return size;
    return texture->Size() / PixelsPerUnit;
}

Bounds SpriteRenderer::LocalBounds() const {
    glm::vec2 full = Size();
    return {glm::vec3((0.5f - pivot) * full, 0), glm::vec3(glm::abs(full) * 0.5f, 0)};
}

void SpriteRenderer::Place(const CameraView& view, std::vector<Instance>& instances) const {
    glm::vec2 full = Size(), center = (0.5f - pivot) * full;
    glm::mat4 world = GetTransform().ToWorld();
    world[3] += world[0] * center.x + world[1] * center.y;
    world[0] *= full.x;
    world[1] *= full.y;
    instances.emplace_back(world, view.position, color);
}

} // namespace engine
