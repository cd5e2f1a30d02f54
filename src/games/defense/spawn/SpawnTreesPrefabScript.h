#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Creates a random tree when the scene starts. The size of the tree depends on its distance from the player.
class SpawnTreesPrefabScript : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> treePrefabs;
    engine::Ref<engine::Object> parentObject, player;
    float nearbyDistance = 5, midrangeDistance = 10;
    float nearbyPrefabsScaleMin = 1, nearbyPrefabsScaleMax = 1;
    float midrangePrefabsScaleMin = 1, midrangePrefabsScaleMax = 1;
    float farrangePrefabsScaleMin = 1, farrangePrefabsScaleMax = 1;

    static glm::vec3 GetRandomScaleVector3(float min, float max); ///< returns the same random factor for all axes
    void OnStarted() override;

private:
    glm::vec3 RandomScaleForDistance() const;

    BOOST_DESCRIBE_CLASS(SpawnTreesPrefabScript, (Component),
                         (treePrefabs, parentObject, player, nearbyDistance, midrangeDistance, nearbyPrefabsScaleMin,
                          nearbyPrefabsScaleMax, midrangePrefabsScaleMin, midrangePrefabsScaleMax,
                          farrangePrefabsScaleMin, farrangePrefabsScaleMax),
                         (), ())
};

} // namespace games::defense
