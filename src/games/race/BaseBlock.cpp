#include "games/race/BaseBlock.h"

#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/World.h"

namespace games::race {

using engine::Random;

float BaseBlock::ExternPositionCurrent() const {
    const auto* box = Get<engine::BoxCollider>();
    return GetTransform().Position().z + (box ? box->size.z * 0.5f + box->center.z : 0);
}

void BaseBlock::Prepare(bool instantDisplay) {
    GenerateHouses();
    GetObject().SetActive(instantDisplay);
    generated = true;
}

void BaseBlock::GenerateHouses() {
    if (generated || HousesTemplates.empty())
        return;
    for (auto& pivot : HousesPivots) {
        const auto& house = Random::Shared().Pick(HousesTemplates);
        RandomizeRoadDistance(*pivot);
        auto& copy = engine::World::Get().Instantiate(*house, pivot);
        copy.transform.SetLocalPosition(glm::vec3(0));
        copy.transform.SetLocalEuler({0, pivot->transform.LocalPosition().x > 0 ? 90 : 270, 0});
        copy.SetActive(true);
    }
}

void BaseBlock::RandomizeRoadDistance(engine::Object& pivot) {
    const auto distance = float(Random::Shared().Range(18, 35));
    glm::vec3 place = pivot.transform.LocalPosition();
    place.x = place.x > 0 ? distance : -distance;
    pivot.transform.SetLocalPosition(place);
}

void BaseBlock::Refresh(int index, Obstacle* obstacle) {
    for (auto& pivot : HousesPivots)
        RandomizeRoadDistance(*pivot);
    if (obstacle && CanSetObstacles())
        SetObstaclePosition(*obstacle);
    if (!StreetLight)
        return;
    const bool isLeft = index % 2 != 0;
    StreetLight->transform.SetLocalPosition({isLeft ? -10.8f : 10.8f, 0.4f, -0.3f});
    StreetLight->transform.SetLocalEuler({0, isLeft ? 90 : 270, 0});
}

void BaseBlock::SetObstaclePosition(Obstacle& obstacle) {
    const int slot = Random::Shared().Range(0, int(ObstaclePivots.size()));
    const glm::vec3 place = ObstaclePivots[size_t(slot)]->transform.Position();
    obstacle.Reset();
    obstacle.RoadPosition = RoadLine(slot);
    obstacle.GetTransform().SetPosition({place.x, 0, place.z});
    obstacle.GetObject().SetActive(true);
}

} // namespace games::race
