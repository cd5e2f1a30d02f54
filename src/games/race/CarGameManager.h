#pragma once

#include "game_host/screen/GameScreen.h"
#include "games/race/BaseBlock.h"
#include "games/race/CarGameScreen.h"
#include "games/race/CarsController.h"

namespace games::race {

/// Builds the road when the game is entered, starts the race once the player is ready, and extends the road before the
/// player's car: the block that the car has left moves to the front. A special block and an obstacle appear at regular
/// intervals. The object must be named "GameManager".
class CarGameManager : public game_host::GameComponent {
public:
    std::vector<engine::Ref<engine::Object>> CrossBlockTemplates; ///< one block is created from each
    std::vector<engine::Ref<engine::Object>> StraightBlockTemplates; ///< exactly one
    /// Parents of the blocks on the road, and of the unused ones.
    engine::Ref<engine::Object> VisiblePool, InvisiblePool;
    std::vector<engine::Ref<engine::Object>> ObstaclesTemplates;
    engine::Ref<engine::Object> ObstaclesContainer;
    std::vector<engine::Ref<engine::Object>> Elements; ///< only at the start; destroyed when the road is extended
    engine::Ref<game_host::GameScreen> MenuGameScreen;
    engine::Ref<CarGameScreen> InGameScreen;
    engine::Ref<engine::Camera> firstCam, playerCam; ///< used before the start, and afterwards
    bool autoExternRoad = true; ///< checks every `autoExternRoadTimer` seconds that the car is still on the road
    float autoExternRoadTimer = 5;
    engine::Ref<widgets::Label> Console; ///< for developers
    engine::Ref<CarsController> carsController;
    engine::Ref<engine::Object> lastPosition; ///< the last block, after which the next one is placed

    void ExtendRoad();
    bool IsDistanceInRoad(float z) const;
    void ExternRoadIfPastAt(float z); ///< repairs the road if the car has got past it
    void PrintToConsole(const std::string& text);
    void Dispose() { isInited = false; }

    void OnGameEntered() override;
    void OnGamePauseChanged(bool isPaused) override;
    void OnGameExiting() override;

private:
    using Blocks = std::vector<BaseBlock*>;

    void BuildStraightBlocks();
    void BuildSpecialBlocks();
    void BuildObstacles();
    void CheckSize(const BaseBlock& block) const;

    engine::Routine StartRace();
    engine::Routine CheckRoad();

    void RemoveElements();
    void RecycleRearBlock();
    Blocks& ChooseSource();
    void Place(BaseBlock& block, glm::vec3 position);
    void LayRoadAnew(float z);
    Obstacle* NextObstacle(const BaseBlock& block, int number);

    Blocks pool, additionalPool; ///< unused straight and special blocks
    Blocks visiblePool; ///< the road, from its rear end
    std::vector<Obstacle*> obstaclesPool; ///< used in this order, in a loop
    size_t obstacleCount = 0, additionalCounter = 0; ///< used so far
    int roadBlocksCount = 0;
    float blockLength = 0;
    bool isInited = false;
    bool isStarted = false;

    BOOST_DESCRIBE_CLASS(CarGameManager, (GameComponent),
                         (CrossBlockTemplates, StraightBlockTemplates, VisiblePool, InvisiblePool, ObstaclesTemplates,
                          ObstaclesContainer, Elements, MenuGameScreen, InGameScreen, firstCam, playerCam,
                          autoExternRoad, autoExternRoadTimer, Console, carsController, lastPosition),
                         (), ())
};

} // namespace games::race
