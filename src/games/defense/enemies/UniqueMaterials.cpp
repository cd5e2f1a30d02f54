#include "games/defense/enemies/UniqueMaterials.h"

#include <map>

namespace games::defense {

std::vector<engine::MaterialRef> EnsureUniqueMaterials(engine::Object& creature) {
    std::map<engine::Material*, engine::MaterialRef> copies;
    std::vector<engine::MaterialRef> own;
    creature.ForEachInSubtree<engine::MeshRenderer>(true, [&](engine::MeshRenderer& part) {
        if (part.material && part.material->look != engine::Material::Look::Lit)
            return;
        auto& copy = copies[part.material.get()];
        if (!copy) {
            part.GetOrMakeOwnMaterial();
            own.push_back(copy = part.material);
        }
        part.material = copy;
    });
    return own;
}

} // namespace games::defense
