#include "engine/render/Light.h"

#include "engine/render/Stage.h"

namespace engine {

Light* Light::Ambient() {
    Light* found = nullptr;
    Stage::Get().lights.ForEach([&](Light& light) {
        if (!found && light.kind == Kind::Ambient && light.IsActiveAndEnabled())
            found = &light;
    });
    return found;
}

void Light::OnEnabled() {
    Stage::Get().lights.Add(*this);
}

void Light::OnDisabled() {
    Stage::Get().lights.Remove(*this);
}

} // namespace engine
