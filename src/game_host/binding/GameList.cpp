#include "game_host/binding/GameList.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/scene/World.h"
#include "framework/screens/GameLoadUtil.h"
#include "framework/texts/SLocalizationManager.h"
#include "training/DeviceManager.h"
#include "widgets/Table.h"

#include <set>

namespace game_host {

using cloud::ContentDataManager;
using engine::Until;
using training::DeviceManager;

static constexpr float scanTime = 5; ///< seconds

engine::Routine GameList::LoadCatalogue() {
    Show("Loading the catalogue…");
    co_await Until([] { return ContentDataManager::Instance() && DeviceManager::Instance(); });
    Content->LoadDataSync();
    co_await Load([] { ContentDataManager::Instance()->InitialLoading(); });
    std::set<uint32_t> known; // a game stands with each method that offers it
    for (auto& [method, entries] : Content->GameInfoEntries())
        for (auto& entry : entries)
            if (known.insert(entry.gameInfo->id).second)
                AddButton(entry.gameInfo);
    list->Get<widgets::Table>()->Reposition();
    Show(known.empty() ? "There are no games yet" : "");
}

void GameList::AddButton(const Game& game) {
    auto& copy = engine::World::Get().Instantiate(*button, list);
    copy.SetName(game->sceneName);
    copy.Get<widgets::Label>()->SetTextKey(game->nameId);
    copy.Get<widgets::Button>()->onClick.Add({this, [this, game] { OnGame(game); }});
}

void GameList::OnGame(const Game& game) {
    if (!std::exchange(isStarting, true))
        StartRoutine(Play(game));
}

engine::Routine GameList::Play(Game game) {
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
    Show("It could not be started");
    isStarting = false;
}

/// Without one, the game starts too, and says so.
engine::Routine GameList::ConnectSensor() {
    auto* manager = DeviceManager::Instance();
    if (manager->IsConnected())
        co_return;
    manager->BeginScanDevice(scanTime);
    co_await engine::Seconds(scanTime + 1);
    const auto found = manager->FoundedDevicesInfo();
    if (found.empty())
        co_return;
    const auto ended = std::make_shared<bool>(false);
    manager->Connect(found.front(), true, [ended] { *ended = true; });
    const Until connected([ended, manager] { return *ended || manager->IsConnected(); });
    co_await connected;
}

engine::Routine GameList::Load(std::function<void()> start) {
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
