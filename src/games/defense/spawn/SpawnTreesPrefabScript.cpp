#include "games/defense/spawn/SpawnTreesPrefabScript.h"

#include "engine/core/Random.h"
#include "engine/scene/World.h"

namespace games::defense {

using engine::Random;

glm::vec3 SpawnTreesPrefabScript::GetRandomScaleVector3(float min, float max) {
    return glm::vec3(Random::Shared().Range(min, max));
}

glm::vec3 SpawnTreesPrefabScript::RandomScaleForDistance() const {
    const float away = glm::distance(player->transform.Position(), GetTransform().Position());
    if (away <= nearbyDistance)
        return GetRandomScaleVector3(nearbyPrefabsScaleMin, nearbyPrefabsScaleMax);
    if (away <= midrangeDistance)
        return GetRandomScaleVector3(midrangePrefabsScaleMin, midrangePrefabsScaleMax);
    return GetRandomScaleVector3(farrangePrefabsScaleMin, farrangePrefabsScaleMax);
}

void SpawnTreesPrefabScript::OnStarted() {
    auto& prefab = *Random::Shared().Pick(treePrefabs);
    auto& tree = engine::World::Get().Instantiate(prefab, parentObject);
    tree.transform.SetLocalScale(RandomScaleForDistance());
    tree.transform.SetLocalEuler({0, Random::Shared().Range(0.f, 360.f), 0});
}

} // namespace games::defense
