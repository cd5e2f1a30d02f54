#include "engine/core/Files.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

/// From nothing to the first picture, which is also written to disk. At most half a second.
static void StartToFirstPicture(benchmark::State& state) {
    auto folder = std::filesystem::temp_directory_path();
    engine::WriteFile(folder / "start.pilot", "shot " + (folder / "start.png").string() + "\n");
    auto command = BUILD_FOLDER "/bin/pilot " + (folder / "start.pilot").string() + " 2>/dev/null";
    for (auto _ : state)
        if (std::system(command.c_str()) != 0)
            state.SkipWithError("the pilot failed");
}
BENCHMARK(StartToFirstPicture)->Unit(benchmark::kMillisecond)->UseRealTime();
