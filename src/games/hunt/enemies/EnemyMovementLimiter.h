#pragma once

#include "games/hunt/enemies/CubeArea.h"
#include "games/hunt/enemies/EnemyControl.h"

#include <unordered_map>

namespace games::hunt {

/// Leads each dragon from zone to zone. A reused dragon continues with its last zone.
class EnemyMovementLimiter : public game_host::GameComponent {
public:
    std::vector<engine::Ref<CubeArea>> zones;
    float checkZoneRadius = 0.1f; ///< distance at which a dragon has reached its point
    float rotationSpeed = 1.5f;

    void OnGameTick(float seconds) override;

private:
    struct Point {
        size_t zone = 0;
        glm::vec3 place{0};
    };
    void Send(EnemyControl& enemy, size_t zone);

    std::unordered_map<EnemyControl*, Point> enemyPoints;
    size_t index = 0; ///< first zone of the next new dragon

    BOOST_DESCRIBE_CLASS(EnemyMovementLimiter, (GameComponent), (zones, checkZoneRadius, rotationSpeed), (), ())
};

} // namespace games::hunt
