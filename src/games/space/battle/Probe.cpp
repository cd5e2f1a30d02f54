#include "games/space/battle/Probe.h"

namespace games::space {

void Probe::OnCreated() {
    Entity::OnCreated();
    probePosition = GetTransform().Position();
}

void Probe::SetColor(engine::Color color) {
    for (auto& each : renderers)
        each->GetOrMakeOwnMaterial().SetColor("_BaseColor", {color.r, color.g, color.b, 1});
    for (auto& light : lights)
        light->color = color;
}

void Probe::OnFrame(float) {
    const auto* device = spaceship ? spaceship->Device() : nullptr;
    if (!device)
        return;
    const float center = device->ReadCurrentFrame().Middle();
    const float start = spaceship->StartPosition().x;
    probePosition.x = start + std::abs(center * start * 0.01f);
    probePosition.y = spaceship->GetTransform().Position().y;
    GetTransform().SetPosition(probePosition);
}

} // namespace games::space
