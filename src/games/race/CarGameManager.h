#pragma once

#include "game_host/screen/GameScreen.h"
#include "games/race/BaseBlock.h"
#include "games/race/CarGameScreen.h"
#include "games/race/CarsController.h"

namespace games::race {

/// Builds the road when the game is entered, and starts the race once the player is ready. Extends the road ahead of
/// the player's car by moving the rear block to the front. A special block and an obstacle appear at regular intervals.
/// The object must be named "GameManager".
class CarGameManager : public game_host::GameComponent {
public:
    std::vector<engine::Ref<engine::Object>> CrossBlockTemplates; ///< one block is created from each
    std::vector<engine::Ref<engine::Object>> StraightBlockTemplates; ///< must contain exactly one template
    /// Parents of the blocks on the road, and of the unused blocks.
    engine::Ref<engine::Object> VisiblePool, InvisiblePool;
    std::vector<engine::Ref<engine::Object>> ObstaclesTemplates;
    engine::Ref<engine::Object> ObstaclesContainer;
    /// Objects at the start of the road. They are destroyed when the road is extended.
    std::vector<engine::Ref<engine::Object>> Elements;
    engine::Ref<game_host::GameScreen> MenuGameScreen;
    engine::Ref<CarGameScreen> InGameScreen;
    engine::Ref<engine::Camera> firstCam, playerCam; ///< cameras before and after the start of the race
    bool autoExternRoad = true; ///< if true, checks every `autoExternRoadTimer` seconds that the car is on the road
    float autoExternRoadTimer = 5;
    engine::Ref<widgets::Label> Console; ///< shows log messages to developers
    engine::Ref<CarsController> carsController;
    engine::Ref<engine::Object> lastPosition; ///< the last block, after which the next one is placed

    void ExtendRoad();
    bool IsDistanceInRoad(float z) const;
    void ExternRoadIfPastAt(float z); ///< extends or moves the road if z is beyond it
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
    Blocks visiblePool; ///< blocks of the road, starting at its rear end
    std::vector<Obstacle*> obstaclesPool; ///< obstacles, which are used in this order, in a loop
    size_t obstacleCount = 0, additionalCounter = 0; ///< numbers of obstacles and special blocks used so far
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
