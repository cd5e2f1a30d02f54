#include "engine/core/Clock.h"
#include "engine/display/Display.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>
#include <GLES3/gl31.h>

#include <optional>

using namespace engine;

static void Frame(Display* display) {
    Clock::Get().Advance(0.016);
    Clock::Get().BeginFrame();
    World::Get().RunFrame();
    if (display)
        display->Present();
}

/// Measures the duration of a frame with moving sprites. Arguments: the number of sprites, and 1 to also draw the frame
/// or 0 to only update the scene.
static void MovingSprites(benchmark::State& state) {
    Clock::Get().SetManual(true);
    std::optional<Display> display;
    if (state.range(1))
        display.emplace(glm::ivec2(1080, 1920), "bench");
    Scene& scene = World::Get().AddEmptyScene("bench");
    auto& camera = scene.Add("camera").Add<Camera>();
    camera.orthographic = true;
    camera.GetTransform().SetPosition({0, 0, -10});
    std::vector<Object*> sprites;
    for (int i = 0; i < state.range(0); ++i) {
        Object& object = *sprites.emplace_back(&scene.Add("sprite"));
        auto& sprite = object.Add<MeshRenderer>();
        sprite.mesh = Mesh::Load("quad");
        sprite.material = Material::Load("transparent");
        object.transform.SetLocalScale(glm::vec3(0.1f));
        object.transform.SetPosition({float(i % 40) / 8 - 2.5f, float(i / 40) / 4 - 3, 0});
    }
    for (auto _ : state) {
        for (auto* sprite : sprites)
            sprite->transform.Move({0.0001f, 0, 0});
        Frame(display ? &*display : nullptr);
    }
    World::Get().UnloadAll();
}
BENCHMARK(MovingSprites)
    ->ArgNames({"sprites", "drawn"})
    ->Args({0, 0})
    ->Args({1000, 0})
    ->Args({0, 1})
    ->Args({1000, 1})
    ->Unit(benchmark::kMicrosecond);

/// Measures the duration of a frame with three lights, and 200 balls on a ground that fills the screen. With the
/// argument 1, one of the lights casts shadows.
static void LitBalls(benchmark::State& state) {
    Clock::Get().SetManual(true);
    Display display({1080, 1920}, "bench");
    Scene& scene = World::Get().AddEmptyScene("bench");
    auto& camera = scene.Add("camera").Add<Camera>();
    camera.GetTransform().SetPosition({0, 10, -10});
    camera.GetTransform().SetLocalEuler({50, 0, 0});
    for (float turn : {40.f, 160.f}) {
        auto& light = scene.Add("light").Add<Light>();
        light.GetTransform().SetLocalEuler({40, turn, 0});
        light.shadows = turn < 90 && state.range(0) ? 30 : 0;
    }
    scene.Add("sky").Add<Light>().kind = Light::Kind::Ambient;
    auto& ground = scene.Add("ground").Add<MeshRenderer>();
    ground.mesh = Mesh::Load("plane");
    ground.GetTransform().SetLocalScale({8, 1, 8});
    for (int i = 0; i < 200; ++i) {
        auto& ball = scene.Add("ball").Add<MeshRenderer>();
        ball.mesh = Mesh::Load("sphere");
        ball.GetTransform().SetPosition({float(i % 10) - 5, 0.5f, float(i / 10) - 8});
    }
    for (auto _ : state) {
        Frame(&display);
        glFinish();
    }
    World::Get().UnloadAll();
}
BENCHMARK(LitBalls)
    ->ArgName("shadows")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMicrosecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();
