#pragma once

#include "games/race/GameBehaviour.h"
#include "games/race/Obstacle.h"

namespace games::race {

enum class BlockState { Straight, Cross, Bridge };
BOOST_DESCRIBE_ENUM(BlockState, Straight, Cross, Bridge)

/// A block of the endless road, with houses beside it and positions for an obstacle. The trigger on its object detects
/// when the player's car leaves the block.
class BaseBlock : public GameBehaviour {
public:
    std::vector<engine::Ref<engine::Object>> HousesPivots; ///< house positions; the sign of x is the side of the road
    std::vector<engine::Ref<engine::Object>> HousesTemplates;
    std::vector<engine::Ref<engine::Object>> ObstaclePivots; ///< positions for an obstacle, one per lane, left to right
    engine::Ref<engine::Object> StreetLight;
    BlockState State = BlockState::Straight;

    bool CanSetObstacles() const { return !ObstaclePivots.empty(); }
    BlockState CurrentState() const { return State; }
    float ExternPositionCurrent() const; ///< z of the trigger's front edge
    void Hide() { GetObject().SetActive(false); }
    void SetObstaclePosition(Obstacle& obstacle); ///< puts the obstacle on a random lane

    virtual void Prepare(bool instantDisplay); ///< creates the houses at the first call
    virtual void GenerateHouses();
    /// Call after placing the block. Moves the houses, places the obstacle, and puts the street light on the side
    /// opposite to that of the previous block.
    virtual void Refresh(int index, Obstacle* obstacle);

private:
    static void MovePivot(engine::Object& pivot);

    bool generated = false;

    BOOST_DESCRIBE_CLASS(BaseBlock, (GameBehaviour),
                         (HousesPivots, HousesTemplates, ObstaclePivots, StreetLight, State), (), ())
};

} // namespace games::race
