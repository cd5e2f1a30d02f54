#include "game_host/start/GameInitialization.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "framework/RuntimeAppContext.h"
#include "framework/screens/GameLoadUtil.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/session/GameInstanceUtil.h"
#include "game_host/session/VAVGameProvider.h"

namespace game_host {

using engine::World;
using records::EAddGameLoaderType;

namespace {

/// Prepares all games in which the player earns points, not only those with planes.
class MobilePlanesInitialization : public GameInitialization {
public:
    using GameInitialization::GameInitialization;

private:
    void AdditionalConfigure() override {
        engine::Log::Info("[MobilePlanesInitialization] Init game");
        sequence.AddAction([] {
            ApplicationManager::Instance().Init();
            GameInstanceUtil::Game()->Managers().AttachGameTimer();
        });
        sequence.AddAction([] {
            engine::Log::Info("Init player data with save");
            auto& manager = ApplicationManager::Instance();
            manager.Player().Init();
            if (auto saved = manager.LoadPlayerData())
                manager.Player().Model().SetSaveState(*saved);
        });
        sequence.AddAction([] { ApplicationManager::Instance().Configs().LoadConfigs(); });
    }
    std::shared_ptr<const records::ParsedData> GetConfigData() override {
        return ApplicationManager::Instance().Configs().Config();
    }
    void OnGameSceneEntered() override { ApplicationManager::Instance().AttachGameEntry(); }
};

/// Prepares games that show a film or pictures.
class MobileRelaxInitialization : public GameInitialization {
public:
    using GameInitialization::GameInitialization;

private:
    void AdditionalConfigure() override {
        engine::Log::Info("[MobileRelaxInitialization] Init game");
        // Relax games need these settings too: the `Common` section determines whether the debug menu can be shown.
        sequence.AddAction([] { ApplicationManager::Instance().Configs().LoadConfigs(); });
    }
    std::shared_ptr<const records::ParsedData> GetConfigData() override {
        const IGameConfigProvider& content = GameInstanceUtil::Content();
        if (content.FControlSettingsExists(int(game.id)))
            return content.GetFControlSettings(int(game.id));
        if (content.FImageSettingsExists(int(game.id)))
            return content.GetFImageSettings(int(game.id));
        return nullptr;
    }
    void OnGameSceneEntered() override {}
};

} // namespace

std::shared_ptr<GameInitialization> GameInitialization::Create(engine::Component& runner,
                                                               const records::GameInfo& game) {
    switch (game.additionalLoader) {
    case EAddGameLoaderType::AppManager:
        return std::make_shared<MobilePlanesInitialization>(runner, game);
    case EAddGameLoaderType::Relax:
        return std::make_shared<MobileRelaxInitialization>(runner, game);
    default:
        return nullptr;
    }
}

IGameManagers& GameInitialization::Managers() {
    return GameInstanceUtil::Game()->Managers();
}

void GameInitialization::Configure() {
    AdditionalConfigure();
    sequence.AddAction([this] { Managers().SetConfigData(GetConfigData()); });
    sequence.AddRoutine(&WaitDeviceConnection);
    sequence.AddAction([this] { LoadGame(); });
}

/// Waits one frame, or two if the sensor isn't connected yet. Doesn't wait any longer, because the game also starts
/// without a sensor, and then shows a warning.
engine::Routine GameInitialization::WaitDeviceConnection() {
    if (!GameInstanceUtil::Game()->GetDeviceFor(0)->IsConnected())
        co_await engine::NextFrame();
    co_await engine::NextFrame();
}

void GameInitialization::LoadGame() {
    World::Get().onActiveSceneChanged.AddUnique({shared_from_this(), &GameInitialization::OnSceneChanged});
    Managers().CoroutineSystem().StartCoroutine(*this, StartGameScene(shared_from_this()));
}

/// Runs the routine on the CoroutineTimeProvider component, which isn't destroyed when the scene changes.
static engine::RoutineHandle StartLoad(engine::Routine load) {
    return GameInstanceUtil::Provider()->GetObject().GetInSubtree<CoroutineTimeProvider>()->StartRoutine(
        std::move(load));
}

/// Loads the game's scene. This destroys the current scene, and with it the GameInit that owns this object. `self`
/// keeps the object alive until the coroutine ends.
GameRoutine GameInitialization::StartGameScene(std::shared_ptr<GameInitialization> self) {
    const auto load = StartLoad(framework::GameLoadUtil::GameLoadRoutine(
        self->game.sceneName, nullptr, EAddGameLoaderType::None, self->game.screenOrientation));
    co_await load;
    if (!self->isSceneEntered)
        ReturnToApplication();
}

void GameInitialization::ReturnToApplication() {
    StartLoad(framework::GameLoadUtil::AppLoadRoutine(nullptr, engine::Callback<>(&AbortStart)));
}

void GameInitialization::AbortStart() {
    engine::Log::Error("[GameInitialization] The game can't be started");
    framework::RuntimeAppContext::Instance().HasGameStartFailed = true;
    ApplicationManager::Instance().Deinit();
    GameInstanceUtil::DeInitializeGameProvider();
}

void GameInitialization::OnSceneChanged(engine::Scene*, engine::Scene*) {
    World::Get().onActiveSceneChanged.Remove({shared_from_this(), &GameInitialization::OnSceneChanged});
    isSceneEntered = true;
    OnGameSceneEntered();
}

} // namespace game_host
