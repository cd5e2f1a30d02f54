#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "widgets/Image.h"
#include "widgets/Label.h"
#include "widgets/UiRoot.h"

#include <benchmark/benchmark.h>

#include <malloc.h>

using namespace widgets;

/// A canvas that discards the draw list.
struct BlindCanvas : engine::Canvas {
    void Draw(std::shared_ptr<const engine::DrawList> drawList) override { benchmark::DoNotOptimize(drawList.get()); }
};

/// Keeps freed memory in the process, as in a running application. Otherwise the system would take it back after every
/// screen, and allocating it again would take most of the measured time.
static void KeepMemory() {
    constexpr int plenty = 32 << 20;
    mallopt(M_TRIM_THRESHOLD, plenty);
    mallopt(M_MMAP_THRESHOLD, plenty);
    std::vector<char> touched(plenty / 2, 1);
    benchmark::DoNotOptimize(touched.data());
}

/// Creates a screen with 60 texts and 100 images.
static UiRoot& MakeScreen() {
    static bool mounted = [] {
        KeepMemory();
        engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
        return true;
    }();
    (void)mounted;
    engine::Clock::Get().SetManual(true);
    auto& root = engine::World::Get().AddEmptyScene("screen").Add("ui");
    auto& ui = root.Add<UiRoot>();
    for (int i = 0; i < 160; ++i) {
        auto& object = root.AddChild("item");
        object.size = {170, 50};
        object.transform.SetLocalPosition({float(i % 4) * 180 - 270, float(i / 4) * 32 - 630, 0});
        if (i < 100) {
            auto& image = object.Add<Image>();
            image.sprite = Sprite::Load("round");
            image.type = SpriteType::Sliced;
        } else {
            auto& label = object.Add<Label>();
            label.fontSize = 20 + i % 3 * 5;
            label.text = "Text number " + std::to_string(i) + " of this [b]screen[/b]";
        }
    }
    return ui;
}

/// Measures the time to lay out and draw a new screen. Budget: 5 ms.
static void FillScreen(benchmark::State& state) {
    BlindCanvas canvas;
    for (auto _ : state) {
        state.PauseTiming();
        UiRoot& ui = MakeScreen();
        state.ResumeTiming();
        ui.Layout();
        ui.Draw(canvas);
        state.PauseTiming();
        state.counters["filled"] = ui.RebuiltWidgetCount();
        engine::World::Get().UnloadAll();
        state.ResumeTiming();
    }
}
// The first screen is measured separately, because it must also rasterise the characters of its fonts.
BENCHMARK(FillScreen)->Name("FirstScreen")->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK(FillScreen)->Unit(benchmark::kMillisecond);

/// Measures the duration of a frame without changes, in which no widget's geometry is rebuilt.
static void UnchangedFrame(benchmark::State& state) {
    BlindCanvas canvas;
    UiRoot& ui = MakeScreen();
    ui.Layout();
    ui.Draw(canvas);
    int filled = 0;
    for (auto _ : state) {
        ui.Layout();
        ui.Draw(canvas);
        filled += ui.RebuiltWidgetCount();
    }
    state.counters["filled"] = filled;
    engine::World::Get().UnloadAll();
}
BENCHMARK(UnchangedFrame)->Unit(benchmark::kMicrosecond);
