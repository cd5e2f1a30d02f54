#include "games/defense/spawn/StartPosition.h"

#include "engine/core/Random.h"

namespace games::defense {

using engine::Random;

glm::vec3 StartRandomPosition::GetRandomPosition() const {
    auto& random = Random::Shared();
    if (!positions.empty())
        return random.Pick(positions)->transform.Position();
    const glm::vec3 from = Left(), to = Right();
    return {random.Range(from.x, to.x), random.Range(from.y, to.y), random.Range(from.z, to.z)};
}

glm::vec3 StartPositionWithFrame::GetPositionToFrame() const {
    const double arrival = CalculateObstacleTime(Status().CurrentGameTime(), Config().EnemyMoveSpeed);
    const auto frame = Device().ReadFrame(arrival);
    const float width = float(frame.top - frame.bottom);
    const float place = float(frame.bottom) + width * Random::Shared().Range(0.25f, 0.75f);
    const glm::vec3 left = Left();
    return {left.x, left.y, engine::Lerp(left.z, Right().z, place * 0.01f)};
}

double StartPositionWithFrame::CalculateObstacleTime(double timeNow, float currentSpeed) const {
    const float way = glm::distance(GetTransform().Position(), targetPosition->transform.Position());
    return timeNow + way / std::max(currentSpeed, 0.1f);
}

} // namespace games::defense
