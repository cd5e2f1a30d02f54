#pragma once

#include "games/hunt/enemies/CubeArea.h"
#include "games/hunt/enemies/EnemyControl.h"

#include <unordered_map>

namespace games::hunt {

/// Makes each dragon fly from zone to zone. A dragon from the pool continues with its last zone.
class EnemyMovementLimiter : public game_host::GameComponent {
public:
    std::vector<engine::Ref<CubeArea>> zones;
    float checkZoneRadius = 0.1f; ///< a dragon has reached its target point at this distance
    float rotationSpeed = 1.5f;

    void OnGameTick(float seconds) override;

private:
    struct Point {
        size_t zone = 0;
        glm::vec3 place{0};
    };
    void Send(EnemyControl& enemy, size_t zone);

    std::unordered_map<EnemyControl*, Point> enemyPoints;
    size_t index = 0; ///< zone to which the next new dragon flies first

    BOOST_DESCRIBE_CLASS(EnemyMovementLimiter, (GameComponent), (zones, checkZoneRadius, rotationSpeed), (), ())
};

} // namespace games::hunt
