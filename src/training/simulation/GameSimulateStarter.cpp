#include "training/simulation/GameSimulateStarter.h"

#include "devices/DeviceSimulator.h"
#include "engine/core/Format.h"
#include "framework/RuntimeAppContext.h"
#include "framework/screens/GameLoadUtil.h"

#include <filesystem>

namespace training::simulation {

namespace Log = engine::Log;

static constexpr float scanTime = 5; ///< duration of the search for sensors, in seconds

void GameSimulateStarter::SimulateSceneGame() {
    Log::Info("[GameSimulateStarter] Start on device");
    const std::string file = std::filesystem::path(sceneName).filename();
    sceneName = file.substr(0, file.find('.'));
    StartRoutine(InitAppForSimulateRoutine([this] { StartSceneGame(); }));
}

engine::Routine GameSimulateStarter::InitAppForSimulateRoutine(std::function<void()> onDone) {
    SetStatus("Init app");
    if (Content) {
        Content->LoadDataSync();
        Content->LoadAllFromBuildIn(false);
    }
    auto* manager = DeviceManager::Instance();
    if (!manager || !SetupRuntimeAppContextIds()) {
        SetStatus("App data load error");
        co_return;
    }
    manager->Simulator().DeviceFound(manager->Type());
    co_await ConnectSensor();
    SetupSimulatedDevice();
    if (onDone)
        onDone();
}

engine::Routine GameSimulateStarter::ConnectSensor() {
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
    const engine::Until connected([ended, manager] { return *ended || manager->IsConnected(); });
    co_await connected;
}

void GameSimulateStarter::SetupSimulatedDevice() {
    auto& simulator = DeviceManager::Instance()->Simulator();
    simulator.SetResistState(true, true, true, true);
    simulator.SetElectrodeState(devices::EDeviceElectrodeState::ELECTRODE_NORMAL);
    simulator.SetBatteryValue(100);
}

void GameSimulateStarter::StartSceneGame() {
    SetStatus("Start game...");
    LoadGame(Content->GetSelectedGameInfo());
}

void GameSimulateStarter::LoadGame(const records::GameInfoEntry& gInfo) {
    auto& game = *gInfo.gameInfo;
    Log::Info(engine::Format("[GameSimulateStarter][LoadGame] Load scene {0} with loader {1}", game.sceneName,
                             game.additionalLoader));
    StartRoutine(framework::GameLoadUtil::GameLoadRoutine(game.sceneName, nullptr, game.additionalLoader,
                                                          game.screenOrientation));
}

bool GameSimulateStarter::SetupRuntimeAppContextIds() {
    auto game = GetGameInfo(sceneName);
    if (!game)
        return false;
    auto& context = framework::RuntimeAppContext::Instance();
    context.HomeScene = GetObject().GetScene().Name();
    context.SelectedGameInfoId = game->id;
    context.SelectedGroupMethodologyTypeIndex = 0;
    context.SelectedMethodologyIndex = 0;
    auto methodId = game->descs.at(0).methodId;
    auto groups = Content->Methodologes().methodologyItems;
    for (size_t group = 0; group < groups.size(); ++group)
        for (size_t method = 0; method < groups[group].methodology.size(); ++method)
            if (groups[group].methodology[method].id == methodId) {
                context.SelectedGroupMethodologyTypeIndex = int32_t(group);
                context.SelectedMethodologyIndex = int32_t(method);
                return true;
            }
    return true;
}

std::shared_ptr<const records::GameInfo> GameSimulateStarter::GetGameInfo(const std::string& sceneName) {
    Log::Info("[GameSimulateStarter][GetGameInfo] Needed sceneName: " + sceneName);
    if (Content && !sceneName.empty())
        for (auto& [method, entries] : Content->GameInfoEntries())
            for (auto& entry : entries)
                if (entry.gameInfo && entry.gameInfo->sceneName.find(sceneName) != std::string::npos)
                    return entry.gameInfo;
    Log::Error("[GameSimulateStarter][GetGameInfo] Not found gameInfo for " + sceneName);
    return nullptr;
}

engine::Routine GameSimulateStarter::DelayedAction(float delay, std::function<void()> afterDelay) {
    co_await engine::Seconds(delay);
    afterDelay();
}

} // namespace training::simulation
