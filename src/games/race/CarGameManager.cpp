#include "games/race/CarGameManager.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "game_host/core/ApplicationManager.h"

namespace games::race {

using engine::Format;
using engine::Log::Info;

/// Returns true if `number` is 0 or a multiple of `each`. Ignores the fractional part of `each`.
static bool IsMultipleOf(int number, float each) {
    return int(each) ? number % int(each) == 0 : number == 0;
}

static void SetCameraEnabled(engine::Camera* camera, bool on) {
    if (!camera)
        return;
    camera->GetObject().SetActive(on);
    camera->SetEnabled(on);
}

void CarGameManager::PrintToConsole(const std::string& text) {
    if (Console)
        Console->text = Console->text + text + "\n";
    Info(text);
}

// Functions that build the road and start the race

void CarGameManager::OnGameEntered() {
    if (isInited)
        return;
    if (Console)
        Console->GetObject().SetActive(false);
    PrintToConsole("Connected...");
    blockLength = float(GameBehaviour::Settings().BlockLength);
    if (MenuGameScreen)
        MenuGameScreen->GetObject().SetActive(true);
    if (InGameScreen)
        InGameScreen->GetObject().SetActive(true);
    if (StraightBlockTemplates.size() == 1)
        BuildStraightBlocks();
    BuildObstacleFreeBlocks();
    BuildObstacles();
    isInited = true;
}

void CarGameManager::BuildStraightBlocks() {
    for (int i = 0; i < GameBehaviour::Settings().MinStraightBlockToCreate; ++i) {
        auto& object = engine::World::Get().Instantiate(*StraightBlockTemplates[0], VisiblePool);
        object.SetName(Format("RoadBlock{0}", i));
        auto& block = *object.Get<BaseBlock>();
        if (lastPosition)
            object.transform.SetPosition(lastPosition->transform.Position() + glm::vec3(0, 0, blockLength));
        block.Prepare(true);
        block.Refresh(roadBlocksCount++, nullptr);
        visiblePool.push_back(&block);
        lastPosition = &object;
        CheckSize(block);
    }
}

void CarGameManager::BuildObstacleFreeBlocks() {
    for (size_t i = 0; i < CrossBlockTemplates.size(); ++i) {
        auto& object = engine::World::Get().Instantiate(*CrossBlockTemplates[i], InvisiblePool);
        object.SetName(Format("RoadBlockCross{0}", i));
        auto& block = *object.Get<BaseBlock>();
        block.Prepare(false);
        additionalPool.push_back(&block);
        CheckSize(block);
    }
}

void CarGameManager::BuildObstacles() {
    for (auto& original : ObstaclesTemplates)
        for (int i = 0; i < GameBehaviour::Settings().ObstaclesInstancesForType; ++i) {
            auto& object = engine::World::Get().Instantiate(*original, ObstaclesContainer);
            object.SetActive(false);
            obstaclesPool.push_back(object.Get<Obstacle>());
        }
    engine::Random::Shared().Shuffle(obstaclesPool);
}

void CarGameManager::CheckSize(const BaseBlock& block) const {
    if (!carsController)
        return;
    const auto* box = block.Get<engine::BoxCollider>();
    const std::string& name = block.GetObject().Name();
    if (!box)
        engine::Log::Warning(Format("[CarGameManager][Start] block {0} need trigger", name));
    else if (box->size.z < CarsController::PlayerSpeedMax())
        engine::Log::Warning(Format("[CarGameManager][Start] PlayerSpeedMax > triggerSize, check block {0}", name));
}

void CarGameManager::OnGamePauseChanged(bool isPaused) {
    if (isStarted || isPaused || Device().CalibrationState() != records::EDeviceCalibrationState::READY)
        return;
    isStarted = true;
    Info("Game Started");
    StartRoutine(StartRace());
    if (autoExternRoad)
        StartRoutine(ExtendRoadPeriodically());
}

engine::Routine CarGameManager::StartRace() {
    carsController->StartCars();
    co_await engine::Seconds(GameBehaviour::Settings().PlayerCameraSwitchDelay);
    carsController->EnablePointsReach();
    SetCameraEnabled(playerCam, true);
    SetCameraEnabled(firstCam, false);
}

engine::Routine CarGameManager::ExtendRoadPeriodically() {
    co_await engine::Seconds(GameBehaviour::Settings().PlayerCameraSwitchDelay);
    while (isInited) {
        co_await engine::Seconds(autoExternRoadTimer);
        ExternRoadIfPastAt(carsController->Distance() + carsController->StartOffset());
    }
}

void CarGameManager::OnGameExiting() {
    if (carsController)
        carsController->ExitCars();
}

// Functions that extend the road, and move it if the car has left it

void CarGameManager::ExtendRoad() {
    if (visiblePool.empty())
        return;
    RemoveStartElements();
    RecycleRearBlock();
    Blocks& source = ChooseBlockPool();
    BaseBlock& block = *source.front();
    source.erase(source.begin());
    Obstacle* obstacle = PickObstacleIfDue(block, roadBlocksCount);
    Place(block, lastPosition->transform.Position() + glm::vec3(0, 0, blockLength));
    block.Prepare(true);
    block.Refresh(roadBlocksCount, obstacle);
    visiblePool.push_back(&block);
    if (obstacle)
        carsController->AddNextObstacle(*obstacle);
    ++roadBlocksCount;
}

void CarGameManager::RemoveStartElements() {
    if (!playerCam || !playerCam->IsActiveAndEnabled())
        return;
    for (auto& element : Elements)
        if (element)
            element->Destroy();
    Elements.clear();
}

void CarGameManager::RecycleRearBlock() {
    BaseBlock& rear = *visiblePool.front();
    visiblePool.erase(visiblePool.begin());
    rear.GetObject().SetParent(InvisiblePool);
    rear.GetTransform().SetPosition(glm::vec3(0));
    rear.Hide();
    (rear.CurrentState() == BlockState::Straight ? pool : additionalPool).push_back(&rear);
}

/// Returns the pool from which the next road block is taken: `additionalPool` if a crossing or bridge is due, otherwise
/// `pool`. If this pool is empty, returns the other one. At least one of them must contain a block.
CarGameManager::Blocks& CarGameManager::ChooseBlockPool() {
    if (additionalPool.empty() ||
        (!IsMultipleOf(roadBlocksCount, GameBehaviour::Settings().ShowCrossesEach) && !pool.empty()))
        return pool;
    if (additionalCounter >= additionalPool.size()) {
        engine::Random::Shared().Shuffle(additionalPool);
        additionalCounter = 0;
    }
    ++additionalCounter;
    return additionalPool;
}

void CarGameManager::Place(BaseBlock& block, glm::vec3 position) {
    block.GetObject().SetParent(VisiblePool);
    block.GetTransform().SetPosition(position);
    lastPosition = &block.GetObject();
}

Obstacle* CarGameManager::PickObstacleIfDue(const BaseBlock& block, int number) {
    if (obstaclesPool.empty() || !block.CanSetObstacles() ||
        !IsMultipleOf(number, GameBehaviour::Settings().ShowObstacleEach))
        return nullptr;
    return obstaclesPool[obstacleCount++ % obstaclesPool.size()];
}

bool CarGameManager::IsDistanceInRoad(float z) const {
    return visiblePool.size() >= 2 && z < visiblePool[1]->ExternPositionCurrent() &&
           z > visiblePool[0]->GetTransform().Position().z - blockLength;
}

void CarGameManager::ExternRoadIfPastAt(float z) {
    if (visiblePool.empty() || IsDistanceInRoad(z))
        return;
    const auto past = size_t(
        std::ranges::count_if(visiblePool, [z](const BaseBlock* block) { return block->ExternPositionCurrent() < z; }));
    if (past == 0 || past == visiblePool.size()) {
        Info("[CarGameManager][ExternRoadIfPastAt] Player past all blocks, reposition ALL blocks");
        return MoveRoadTo(z);
    }
    Info(Format("[CarGameManager][ExternRoadIfPastAt] Extern {0} blocks", past));
    for (size_t i = 0; i < past; ++i)
        ExtendRoad();
}

void CarGameManager::MoveRoadTo(float z) {
    glm::vec3 place = visiblePool[0]->GetTransform().Position();
    place.z = z - blockLength - std::fmod(z, blockLength);
    for (size_t i = 0; i < visiblePool.size(); ++i) {
        BaseBlock& block = *visiblePool[i];
        place.z += blockLength;
        Place(block, place);
        Obstacle* obstacle = PickObstacleIfDue(block, int(i));
        block.Refresh(roadBlocksCount, obstacle);
        if (obstacle)
            carsController->AddNextObstacle(*obstacle);
    }
}

} // namespace games::race
