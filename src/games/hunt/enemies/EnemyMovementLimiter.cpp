#include "games/hunt/enemies/EnemyMovementLimiter.h"

#include "games/hunt/enemies/EnemyCollection.h"

namespace games::hunt {

void EnemyMovementLimiter::OnGameTick(float) {
    if (zones.empty())
        return;
    const auto& enemies = EnemyCollection::Instance()->EnemyList();
    for (size_t i = enemies.size(); i-- > 0;) {
        EnemyControl& enemy = *enemies[i];
        const auto known = enemyPoints.find(&enemy);
        if (known == enemyPoints.end())
            SendToZone(enemy, index++);
        else if (glm::distance(enemy.RootTransform().Position(), known->second.position) < checkZoneRadius)
            SendToZone(enemy, known->second.zone + 1);
    }
}

void EnemyMovementLimiter::SendToZone(EnemyControl& enemy, size_t zone) {
    const glm::vec3 place = zones[zone % zones.size()]->GetRandomPointInArea(1);
    enemyPoints[&enemy] = {zone, place};
    enemy.Rotate(place, rotationSpeed);
}

} // namespace games::hunt
