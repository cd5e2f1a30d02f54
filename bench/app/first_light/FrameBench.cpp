#include "app/Components.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/display/Display.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>
#include <GLES3/gl31.h>

#include <optional>

/// Measures the time per frame of the first screen's background scene. Budget per frame: 1 ms without drawing, or 54 ms
/// if a whole phone screen is drawn with software rendering.
static void FrameOfFirstScene(benchmark::State& state) {
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    app::RegisterAllComponents();
    auto& clock = engine::Clock::Get();
    clock.SetManual(true);
    std::optional<engine::Display> display;
    if (state.range(0))
        display.emplace(glm::ivec2(1080, 1920), "bench");
    auto& world = engine::World::Get();
    world.Load("shell/WelcomeBackground");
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
