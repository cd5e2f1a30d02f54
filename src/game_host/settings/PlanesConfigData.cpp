#include "game_host/settings/PlanesConfigData.h"

#include <algorithm>

namespace game_host {

float PlanesConfigData::GetPointsFor(const std::vector<PlanesObstaclePoints>& points, EntityType type) {
    auto found = std::ranges::find(points, type, &PlanesObstaclePoints::Type);
    return found == points.end() ? 0 : found->Points;
}

} // namespace game_host
