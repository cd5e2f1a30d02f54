#include "engine/render/Visual.h"

#include "engine/core/Log.h"
#include "engine/render/Stage.h"

namespace engine {

Material& Visual::OwnMaterial() {
    if (!ownMaterial || material != ownMaterial)
        material = ownMaterial = material ? std::make_shared<Material>(*material) : std::make_shared<Material>();
    return *ownMaterial;
}

void Visual::Place(const CameraView& view, std::vector<Instance>& instances) const {
    instances.emplace_back(GetTransform().ToWorld(), view.position, color);
}

void Visual::OnEnabled() {
    Stage::Get().visuals.Add(*this);
}

void Visual::OnDisabled() {
    Stage::Get().visuals.Remove(*this);
    isSeen = wasSeen = false;
}

void Visual::TellInvisible() {
    auto& components = GetObject().Components();
    for (size_t i = 0; i < components.size(); ++i)
        if (!components[i]->Lifetime().expired())
            Guarded(GetObject().Path() + ": OnInvisible", [&] { components[i]->OnInvisible(); });
}

} // namespace engine
