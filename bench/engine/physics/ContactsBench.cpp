#include "engine/core/Clock.h"
#include "engine/physics/Physics.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

using namespace engine;

/// Measures the duration of a frame with one physics step, in which all triggers move and some of them collide. The
/// argument is the number of triggers.
static void MovingTriggers(benchmark::State& state) {
    Clock::Get().SetManual(true);
    auto& scene = World::Get().AddEmptyScene("bench");
    std::vector<Object*> objects;
    for (int i = 0; i < state.range(0); ++i) {
        auto& object = *objects.emplace_back(&scene.Add("trigger"));
        if (i % 2)
            object.Add<SphereCollider>().isTrigger = true;
        else
            object.Add<BoxCollider>().isTrigger = true;
    }
    float time = 0;
    for (auto _ : state) {
        time += 0.02f;
        for (size_t i = 0; i < objects.size(); ++i) {
            float phase = float(i);
            objects[i]->transform.SetLocalPosition(
                {20 * std::sin(time + phase), 10 * std::sin(time * 0.7f + phase * 3), 20 * std::cos(time + phase * 2)});
        }
        Clock::Get().Advance(Clock::fixedStep);
        Clock::Get().BeginFrame();
        World::Get().RunFrame();
    }
    World::Get().UnloadAll();
}
BENCHMARK(MovingTriggers)->Arg(500)->Unit(benchmark::kMicrosecond);
