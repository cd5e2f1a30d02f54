#pragma once

#include "games/race/GameBehaviour.h"
#include "games/race/Obstacle.h"

namespace games::race {

enum class BlockState { Straight, Cross, Bridge };
BOOST_DESCRIBE_ENUM(BlockState, Straight, Cross, Bridge)

/// A section of the endless road, with houses beside it and positions for an obstacle. The BoxCollider on its object is
/// a trigger, which detects when the player's car leaves the block.
class BaseBlock : public GameBehaviour {
public:
    /// Positions of the houses. Those with a negative x are on the left side of the road, the others on the right.
    std::vector<engine::Ref<engine::Object>> HousesPivots;
    std::vector<engine::Ref<engine::Object>> HousesTemplates;
    std::vector<engine::Ref<engine::Object>> ObstaclePivots; ///< positions for an obstacle, one per lane, left to right
    engine::Ref<engine::Object> StreetLight;
    BlockState State = BlockState::Straight;

    bool CanSetObstacles() const { return !ObstaclePivots.empty(); }
    BlockState CurrentState() const { return State; }
    /// Returns the world z coordinate at which a car leaves the block. This is the front side of the block's
    /// BoxCollider.
    float ExternPositionCurrent() const;
    void Hide() { GetObject().SetActive(false); }
    void SetObstaclePosition(Obstacle& obstacle); ///< puts the obstacle in a random lane

    /// Shows the block if `instantDisplay` is true, otherwise hides it. The first call also creates the houses.
    virtual void Prepare(bool instantDisplay);
    virtual void GenerateHouses();
    /// Call after placing the block. Moves each house to a random distance from the road, and the obstacle to a random
    /// lane. Puts the street light on the left side of the road if `index` is odd, otherwise on the right side.
    virtual void Refresh(int index, Obstacle* obstacle);

private:
    static void RandomizeRoadDistance(engine::Object& pivot);

    bool generated = false;

    BOOST_DESCRIBE_CLASS(BaseBlock, (GameBehaviour),
                         (HousesPivots, HousesTemplates, ObstaclePivots, StreetLight, State), (), ())
};

} // namespace games::race
