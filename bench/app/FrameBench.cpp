#include "app/Components.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/render/Display.h"
#include "engine/scene/World.h"
#include "games/defense/enemies/EnemyGroup.h"
#include "games/defense/enemies/Move.h"
#include "pilot/Pilot.h"

#include <benchmark/benchmark.h>
#include <GLES3/gl31.h>

#include <optional>

/// One frame of the first scene. The application's work takes at most 1 ms; drawn in software, with a full picture for
/// a phone's display, it is at most 54 ms.
static void FrameOfFirstScene(benchmark::State& state) {
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    app::RegisterAllComponents();
    auto& clock = engine::Clock::Get();
    clock.SetManual(true);
    std::optional<engine::Display> display;
    if (state.range(0))
        display.emplace(glm::ivec2(1080, 1920), "bench");
    auto& world = engine::World::Get();
    world.Load("FirstLight");
    for (auto _ : state) {
        clock.Advance(1.0 / 60);
        clock.BeginFrame();
        world.RunFrame();
        if (!display)
            continue;
        display->Present();
        glFinish();
    }
    world.UnloadAll();
    clock.SetManual(false);
}
BENCHMARK(FrameOfFirstScene)
    ->ArgName("drawn")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMicrosecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();

/// Somebody's game in the glade, with forty creatures, and spells that fly and burst among them.
static void FillGlade(pilot::Pilot& pilot) {
    for (const char* line :
         {"speed 20", "scene Games", "until Forest within 30", "tap Forest", "until calibrateButton within 60",
          "sensor relax 0.35", "wait 1", "tap calibrateButton", "until gameTime \"0:00:01\" within 60", "player 0.9"})
        pilot.Run(line);
    auto& world = engine::World::Get();
    for (int i = 0; i < 10; ++i) {
        auto& group = world.Instantiate(world.Template("forest/Group"), {15 + 4 * i, 0, i % 3 * 4 - 4},
                                        engine::FromEuler({0, 270, 0}));
        group.Get<games::defense::EnemyGroup>()->SetEnemies(4);
        group.Get<games::defense::Move>()->SetSpeed(0.5f);
    }
}

/// One frame of it: at most 1 ms, drawing and the sensor's own threads aside.
static void FrameOfFullGlade(benchmark::State& state) {
    pilot::Pilot pilot("");
    FillGlade(pilot);
    auto& clock = engine::Clock::Get();
    auto& world = engine::World::Get();
    clock.SetManual(true);
    int frame = 0;
    for (auto _ : state) {
        if (frame++ % 30 == 0)
            for (const char* effect : {"forest/Light", "forest/Freed"})
                world.Instantiate(world.Template(effect), {5, 1, 0}, engine::FromEuler({0, 90, 0}));
        clock.Advance(1.0 / 60);
        clock.BeginFrame();
        world.RunFrame();
    }
    clock.SetManual(false);
}
BENCHMARK(FrameOfFullGlade)->Unit(benchmark::kMicrosecond)->Iterations(900);
