#pragma once

#include "game_host/screen/GameScreen.h"
#include "games/race/BaseBlock.h"
#include "games/race/CarGameScreen.h"
#include "games/race/CarsController.h"

namespace games::race {

/// Builds the road when the game is entered, and starts the race once the player is ready. The road is a row of blocks,
/// which are sections of equal length. Extends the road ahead of the player's car, and reuses the blocks that are far
/// behind the car. Obstacles, crossings and bridges appear at regular intervals. The object must be named
/// "GameManager".
class CarGameManager : public game_host::GameComponent {
public:
    /// Templates of blocks with a crossing or a bridge. One block is created from each template.
    std::vector<engine::Ref<engine::Object>> CrossBlockTemplates;
    std::vector<engine::Ref<engine::Object>> StraightBlockTemplates; ///< must contain exactly one template
    /// Parents of the blocks that form the visible road, and of the unused blocks.
    engine::Ref<engine::Object> VisiblePool, InvisiblePool;
    std::vector<engine::Ref<engine::Object>> ObstaclesTemplates;
    engine::Ref<engine::Object> ObstaclesContainer;
    /// Objects at the start of the road. They are destroyed when the road is extended.
    std::vector<engine::Ref<engine::Object>> Elements;
    engine::Ref<game_host::GameScreen> MenuGameScreen;
    engine::Ref<CarGameScreen> InGameScreen;
    /// Cameras before and after the start of the race. firstCam may be null if playerCam is active from the beginning.
    engine::Ref<engine::Camera> firstCam, playerCam;
    bool autoExternRoad = true; ///< if true, calls ExternRoadIfPastAt() every `autoExternRoadTimer` seconds
    float autoExternRoadTimer = 5;
    engine::Ref<widgets::Label> Console; ///< shows log messages to developers
    engine::Ref<CarsController> carsController;
    engine::Ref<engine::Object> lastPosition; ///< front block of the road; the next block is placed ahead of it

    void ExtendRoad();
    bool IsDistanceInRoad(float z) const;
    /// Keeps the road under the car, which is at `z`: extends the road if the car has passed several blocks, and moves
    /// the whole road if the car has left it.
    void ExternRoadIfPastAt(float z);
    void PrintToConsole(const std::string& text);
    void Dispose() { isInited = false; }

    void OnGameEntered() override;
    void OnGamePauseChanged(bool isPaused) override;
    void OnGameExiting() override;

private:
    using Blocks = std::vector<BaseBlock*>;

    void BuildStraightBlocks();
    void BuildObstacleFreeBlocks();
    void BuildObstacles();
    void CheckSize(const BaseBlock& block) const;

    engine::Routine StartRace();
    engine::Routine ExtendRoadPeriodically();

    void RemoveStartElements();
    void RecycleRearBlock();
    Blocks& ChooseBlockPool();
    void Place(BaseBlock& block, glm::vec3 position);
    void MoveRoadTo(float z);
    Obstacle* PickObstacleIfDue(const BaseBlock& block, int number);

    /// Unused blocks of the road: straight ones in `pool`, crossings and bridges in `additionalPool`.
    Blocks pool, additionalPool;
    Blocks visiblePool; ///< blocks of the visible road, starting with the one farthest behind the car
    std::vector<Obstacle*> obstaclesPool; ///< all obstacles, reused in turn
    /// Number of obstacles placed so far, and number of blocks taken from additionalPool since it was last shuffled.
    size_t obstacleCount = 0, additionalCounter = 0;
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
