#include "engine/render/Renderer.h"

#include "engine/render/RenderRegistry.h"
#include "engine/scene/GuardedCallback.h"

namespace engine {

Material& Renderer::GetOrMakeOwnMaterial() {
    if (!ownMaterial || material != ownMaterial)
        material = ownMaterial = material ? std::make_shared<Material>(*material) : std::make_shared<Material>();
    return *ownMaterial;
}

void Renderer::AddInstances(const CameraView& view, std::vector<Instance>& instances) const {
    instances.emplace_back(GetTransform().ToWorld(), view.position, color);
}

void Renderer::OnEnabled() {
    RenderRegistry::Get().renderers.Add(*this);
}

void Renderer::OnDisabled() {
    RenderRegistry::Get().renderers.Remove(*this);
    isSeenInNewFrame = isSeen = false;
}

void Renderer::NotifyInvisible() {
    auto& components = GetObject().Components();
    for (size_t i = 0; i < components.size(); ++i)
        if (!components[i]->Lifetime().expired())
            RunGuarded(*components[i], "OnInvisible", [&] { components[i]->OnInvisible(); });
}

} // namespace engine
