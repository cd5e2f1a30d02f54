#pragma once

#include "games/hunt/enemies/CubeArea.h"
#include "games/hunt/enemies/EnemyControl.h"

#include <unordered_map>

namespace games::hunt {

/// Leads every dragon from box to box. One that comes back goes on where it was.
class EnemyMovementLimiter : public game_host::GameComponent {
public:
    std::vector<engine::Ref<CubeArea>> zones;
    float checkZoneRadius = 0.1f; ///< so near it has arrived
    float rotationSpeed = 1.5f;

    void OnGameFrame(float seconds) override;

private:
    struct Point {
        size_t zone = 0;
        glm::vec3 place{0};
    };
    void Send(EnemyControl& enemy, size_t zone);

    std::unordered_map<EnemyControl*, Point> enemyPoints;
    size_t index = 0; ///< where the next newcomer begins

    BOOST_DESCRIBE_CLASS(EnemyMovementLimiter, (GameComponent), (zones, checkZoneRadius, rotationSpeed), (), ())
};

} // namespace games::hunt
