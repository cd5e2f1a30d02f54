#include "game_host/binding/DeveloperGameMenu.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/scene/World.h"
#include "framework/RuntimeAppContext.h"
#include "framework/screens/GameLoadUtil.h"
#include "training/DeviceManager.h"
#include "widgets/Grid.h"

#include <map>

namespace game_host {

using cloud::ContentDataManager;
using engine::Until;
using training::DeviceManager;

static constexpr const char* startError = "The game could not be started";

engine::Routine DeveloperGameMenu::LoadCatalogue() {
    Show("Loading the catalogue…");
    co_await Until([] { return ContentDataManager::Instance() && DeviceManager::Instance(); });
    Content->LoadDataSync();
    co_await Load([] { ContentDataManager::Instance()->InitialLoading(); });
    std::map<uint32_t, Game> games; // by id, because several training methods may offer the same game
    for (auto& [method, entries] : Content->GameInfoEntries())
        for (auto& entry : entries)
            games.emplace(entry.gameInfo->id, entry.gameInfo);
    for (auto& [id, game] : games)
        AddButton(list, game->sceneName, [this, game = game] { return Play(game); }).SetTextKey(game->nameId);
    for (size_t i = 0; i < scenes.size() && !games.empty(); ++i)
        AddButton(sceneList, scenes[i], [this, scene = scenes[i], game = games.begin()->second] {
            return PlayScene(scene, *game);
        }).text = scenes[i];
    for (auto& each : {list, sceneList})
        each->Get<widgets::Grid>()->Reposition();
    Show(games.empty() ? "There are no games yet" : "");
    if (std::exchange(framework::RuntimeAppContext::Instance().HasGameStartFailed, false)) {
        Show(startError);
        ContentDataManager::Instance()->DeleteGameIfDamaged(); // the next start downloads it again
    }
    const std::string scene = std::exchange(SceneToStart, "");
    if (!scene.empty() && !games.empty() && !std::exchange(isStarting, true))
        StartRoutine(PlayScene(scene, *games.begin()->second));
}

widgets::Label& DeveloperGameMenu::AddButton(engine::Object* parent, const std::string& name,
                                             std::function<engine::Routine()> start) {
    auto& copy = engine::World::Get().Instantiate(*button, parent);
    copy.SetName(name);
    copy.Get<widgets::Button>()->onClick.Add({this, [this, start] {
                                                  if (!std::exchange(isStarting, true))
                                                      StartRoutine(start());
                                              }});
    return *copy.Get<widgets::Label>();
}

engine::Routine DeveloperGameMenu::Play(Game game) {
    sceneName = game->sceneName;
    if (SetupRuntimeAppContextIds()) {
        Show("Connecting a sensor…");
        co_await ConnectSensor();
        Show("Fetching the game…");
        co_await Load([] { ContentDataManager::Instance()->StartGameDownload(); });
        Show("Starting…");
        co_await framework::GameLoadUtil::GameLoadRoutine(game->sceneName, fader, game->additionalLoader,
                                                          game->screenOrientation);
    }
    Show(startError);
    isStarting = false;
}

/// Starts a training session for `game`, but then loads `scene` instead of the game's own scene.
engine::Routine DeveloperGameMenu::PlayScene(std::string scene, records::GameInfo game) {
    sceneName = game.sceneName;
    SetupRuntimeAppContextIds();
    Show("Connecting a sensor…");
    co_await ConnectSensor();
    framework::GameLoadUtil::InitGameProviderIfNeed();
    game.sceneName = scene;
    game.additionalLoader = records::EAddGameLoaderType::AppManager;
    initialization = GameInitialization::Create(*this, game);
    initialization->Configure();
    initialization->StartExecute();
}

engine::Routine DeveloperGameMenu::Load(std::function<void()> start) {
    auto& content = *ContentDataManager::Instance();
    const auto ended = std::make_shared<bool>(false);
    const engine::Callback<> complete(this, [ended] { *ended = true; });
    const engine::Callback<const cloud::ContentLoadError&> fail(
        this, [ended](const cloud::ContentLoadError&) { *ended = true; });
    content.OnContentLoadComplete.Add(complete);
    content.OnContentLoadFail.Add(fail);
    start();
    const Until loaded([ended] { return *ended; });
    co_await loaded;
    content.OnContentLoadComplete.Remove(complete);
    content.OnContentLoadFail.Remove(fail);
}

} // namespace game_host
