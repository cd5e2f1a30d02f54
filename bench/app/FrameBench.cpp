#include "app/Components.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

/// The application's work in one frame of the first scene, drawing aside. At most 1 ms.
static void FrameOfFirstScene(benchmark::State& state) {
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    app::RegisterAllComponents();
    auto& clock = engine::Clock::Get();
    clock.SetManual(true);
    auto& world = engine::World::Get();
    world.Load("FirstLight");
    for (auto _ : state) {
        clock.Advance(1.0 / 60);
        clock.BeginFrame();
        world.RunFrame();
    }
}
BENCHMARK(FrameOfFirstScene)->Unit(benchmark::kMicrosecond);
