#include "app/Components.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/scene/World.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/FakeApplication.h"
#include "game_host/screen/GameScreen.h"
#include "game_host/session/GameInstanceUtil.h"
#include "game_host/session/VAVGameProvider.h"
#include "games/space/fleet/SpaceHostileController.h"

#include <benchmark/benchmark.h>

/// One frame of the battle, with more in the air than ever comes at once: at most 1 ms, drawing aside. The points show
/// that it is played.
static void FrameOfBattle(benchmark::State& state) {
    for (const char* part : {"/content", "/content/bundles/space.map", "/content/bundles/space.assets"})
        engine::MountAssets(std::make_shared<engine::AssetFolder>(std::string(SOURCE_FOLDER) + part));
    app::RegisterAllComponents();
    auto& clock = engine::Clock::Get();
    clock.SetManual(true);
    engine::Stage::Get().SetScreenSize({1920, 1080});
    game_host::FakeSession session;
    game_host::FakeContent content;
    content.settings = engine::ReadText(SOURCE_FOLDER "/content/BuildInContent/plane-gamesettings.json");
    game_host::GameInstanceUtil::SetApplication(session, content);
    game_host::GameInstanceUtil::CreateGameProvider(true);
    game_host::GameInstanceUtil::InitializeGameProvider();
    game_host::ApplicationManager::Instance().Configs().LoadConfigs();
    game_host::GameInstanceUtil::Game()->Managers().AttachGameTimer();
    auto& world = engine::World::Get();
    world.Load("Space");
    auto frame = [&, count = 0]() mutable {
        auto& sender = *world.Find<games::space::SpaceHostileController>();
        if (++count > 2 && count % 30 == 0)
            sender.Spawn(*world.Find<games::space::PlayerSpaceship>());
        clock.Advance(1.0 / 60);
        clock.BeginFrame();
        world.RunFrame();
    };
    frame();
    world.Find<game_host::GameScreen>()->OnIntro();
    for (int i = 0; i < 600; ++i)
        frame();
    for (auto _ : state)
        frame();
    state.counters["points"] = world.Find<games::space::PlayerSpaceship>()->Model->GeneralScore.Value();
    world.UnloadAll();
}
BENCHMARK(FrameOfBattle)->Unit(benchmark::kMicrosecond)->MeasureProcessCPUTime()->UseRealTime();
