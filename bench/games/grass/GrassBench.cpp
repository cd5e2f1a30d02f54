#include "app/Components.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/display/Display.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>
#include <GLES3/gl31.h>

#include <chrono>

/// Draws one frame, waits until the GPU has finished it, and returns the duration in seconds.
static double DrawFrame(engine::Display& display) {
    const auto start = std::chrono::steady_clock::now();
    engine::Clock::Get().Advance(1.0 / 60);
    engine::Clock::Get().BeginFrame();
    engine::World::Get().RunFrame();
    display.Present();
    glFinish();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

/// Measures how much ten thousand blades of grass reduce the frame rate. The result "kept" is the frame rate with
/// grass, divided by the frame rate without grass. It should be at least 0.5, even with software rendering. Frames with
/// and without grass alternate, so that other load on the machine affects both.
static void FrameOfMeadow(benchmark::State& state) {
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    app::RegisterAllComponents();
    engine::Clock::Get().SetManual(true);
    engine::Display display({1080, 1920}, "bench");
    engine::World::Get().Load("Meadow");
    auto& grass = *engine::World::Get().FindObject("grass");
    DrawFrame(display);
    double with = 0, without = 0;
    for (auto _ : state) {
        with += DrawFrame(display);
        state.PauseTiming();
        grass.SetActive(false);
        without += DrawFrame(display);
        grass.SetActive(true);
        DrawFrame(display);
        state.ResumeTiming();
    }
    state.counters["kept"] = without / with;
    engine::World::Get().UnloadAll();
}
BENCHMARK(FrameOfMeadow)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();
