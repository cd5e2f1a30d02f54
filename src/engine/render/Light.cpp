#include "engine/render/Light.h"

#include "engine/render/RenderRegistry.h"

namespace engine {

Light* Light::Ambient() {
    Light* found = nullptr;
    RenderRegistry::Get().lights.ForEach([&](Light& light) {
        if (!found && light.kind == Kind::Ambient && light.IsActiveAndEnabled())
            found = &light;
    });
    return found;
}

void Light::OnEnabled() {
    RenderRegistry::Get().lights.Add(*this);
}

void Light::OnDisabled() {
    RenderRegistry::Get().lights.Remove(*this);
}

} // namespace engine
