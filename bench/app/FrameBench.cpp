#include "app/Components.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/render/Display.h"
#include "engine/scene/World.h"
#include "games/defense/enemies/EnemyGroup.h"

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
}
BENCHMARK(FrameOfFirstScene)
    ->ArgName("drawn")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMicrosecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();

/// One frame of a glade with forty creatures, and spells that fly and burst among them: at most 1 ms, drawing aside.
static void FrameOfFullGlade(benchmark::State& state) {
    for (const char* part : {"/content", "/content/bundles/forest.map", "/content/bundles/forest.assets"})
        engine::MountAssets(std::make_shared<engine::AssetFolder>(std::string(SOURCE_FOLDER) + part));
    app::RegisterAllComponents();
    auto& clock = engine::Clock::Get();
    clock.SetManual(true);
    auto& world = engine::World::Get();
    world.Load("Forest");
    for (int i = 0; i < 10; ++i)
        world
            .Instantiate(world.Template("forest/Group"), {15 + 4 * i, 0, i % 3 * 4 - 4}, engine::FromEuler({0, 270, 0}))
            .Get<games::defense::EnemyGroup>()
            ->SetEnemies(4);
    int frame = 0;
    for (auto _ : state) {
        if (frame++ % 30 == 0)
            for (const char* effect : {"forest/Light", "forest/Freed"})
                world.Instantiate(world.Template(effect), {5, 1, 0}, engine::FromEuler({0, 90, 0}));
        clock.Advance(1.0 / 60);
        clock.BeginFrame();
        world.RunFrame();
    }
    world.UnloadAll();
}
BENCHMARK(FrameOfFullGlade)->Unit(benchmark::kMicrosecond)->MeasureProcessCPUTime()->UseRealTime();
