#pragma once

#include "games/race/GameBehaviour.h"
#include "games/race/Obstacle.h"

namespace games::race {

enum class BlockState { Straight, Cross, Bridge };
BOOST_DESCRIBE_ENUM(BlockState, Straight, Cross, Bridge)

/// A piece of the endless road, with houses beside it and room for an obstacle. Its own object carries the trigger
/// that tells when the player's car leaves it.
class BaseBlock : public GameBehaviour {
public:
    std::vector<engine::Ref<engine::Object>> HousesPivots; ///< the sign of x tells the side of the road
    std::vector<engine::Ref<engine::Object>> HousesTemplates;
    std::vector<engine::Ref<engine::Object>> ObstaclePivots; ///< one a lane, from the left
    engine::Ref<engine::Object> StreetLight;
    BlockState State = BlockState::Straight;

    bool CanSetObstacles() const { return !ObstaclePivots.empty(); }
    BlockState CurrentState() const { return State; }
    float ExternPositionCurrent() const; ///< z of the trigger's front edge
    void Hide() { GetObject().SetActive(false); }
    void SetObstaclePosition(Obstacle& obstacle); ///< onto any of the lanes

    virtual void Prepare(bool instantDisplay); ///< builds the houses the first time
    virtual void GenerateHouses();
    /// After it was laid: other distances of the houses, and the light on the other side than its neighbours'.
    virtual void Refresh(int index, Obstacle* obstacle);

private:
    static void MovePivot(engine::Object& pivot);

    bool generated = false;

    BOOST_DESCRIBE_CLASS(BaseBlock, (GameBehaviour),
                         (HousesPivots, HousesTemplates, ObstaclePivots, StreetLight, State), (), ())
};

} // namespace games::race
