#pragma once

#include "game_host/screen/GameScreen.h"
#include "games/race/BaseBlock.h"
#include "games/race/CarGameScreen.h"
#include "games/race/CarsController.h"

namespace games::race {

/// Builds the road when the game is entered, starts the race once the person is ready, and lays the road on before the
/// player's car: the block that it left behind goes to the front. Every few blocks come a special one and an obstacle.
///
/// Its object is named "GameManager".
class CarGameManager : public game_host::GameComponent {
public:
    std::vector<engine::Ref<engine::Object>> CrossBlockTemplates; ///< each is there once
    std::vector<engine::Ref<engine::Object>> StraightBlockTemplates; ///< exactly one
    engine::Ref<engine::Object> VisiblePool, InvisiblePool; ///< hold the blocks on the road, and those that wait
    std::vector<engine::Ref<engine::Object>> ObstaclesTemplates;
    engine::Ref<engine::Object> ObstaclesContainer;
    std::vector<engine::Ref<engine::Object>> Elements; ///< of the start alone
    engine::Ref<game_host::GameScreen> MenuGameScreen;
    engine::Ref<CarGameScreen> InGameScreen;
    engine::Ref<engine::Camera> firstCam, playerCam; ///< before the start, and afterwards
    bool autoExternRoad = true; ///< looks every `autoExternRoadTimer` seconds whether the road is still there
    float autoExternRoadTimer = 5;
    engine::Ref<widgets::Label> Console; ///< for developers
    engine::Ref<CarsController> carsController;
    engine::Ref<engine::Object> lastPosition; ///< the road goes on from here

    void ExtendRoad();
    bool IsDistanceInRoad(float z) const;
    void ExternRoadIfPastAt(float z); ///< mends the road when the car got past it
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

    Blocks pool, additionalPool; ///< straight and special ones that wait
    Blocks visiblePool; ///< the road, from its rear end
    std::vector<Obstacle*> obstaclesPool; ///< come in this order, again and again
    size_t obstacleCount = 0, additionalCounter = 0; ///< drawn so far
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
