#pragma once

#include "games/hunt/enemies/CubeArea.h"
#include "games/hunt/enemies/EnemyControl.h"

#include <unordered_map>

namespace games::hunt {

/// Makes each dragon fly from zone to zone. If a dragon disappears and is reused later, it continues to the zone that
/// it was heading for.
class EnemyMovementLimiter : public game_host::GameComponent {
public:
    std::vector<engine::Ref<CubeArea>> zones;
    float checkZoneRadius = 0.1f; ///< distance from the target point at which a dragon turns to the next zone
    float rotationSpeed = 1.5f;

    void OnGameTick(float seconds) override;

private:
    struct Destination {
        size_t zone = 0;
        glm::vec3 position{0};
    };
    void SendToZone(EnemyControl& enemy, size_t zone);

    std::unordered_map<EnemyControl*, Destination> enemyPoints;
    size_t index = 0; ///< index of the next new dragon's first zone

    BOOST_DESCRIBE_CLASS(EnemyMovementLimiter, (GameComponent), (zones, checkZoneRadius, rotationSpeed), (), ())
};

} // namespace games::hunt
