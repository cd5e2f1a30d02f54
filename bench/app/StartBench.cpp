#include "engine/core/Files.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdio>

/// Measures the time from starting the application to its first frame. Budget: half a second. On a busy machine, look
/// at "work_ms", the CPU time of the main thread.
static void StartToFirstPicture(benchmark::State& state) {
    const auto folder = std::filesystem::temp_directory_path() / "bench-start";
    const auto command = "exec " BUILD_FOLDER "/bin/first_picture " + folder.string() + " 2>/dev/null";
    double work = 0;
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        FILE* program = popen(command.c_str(), "r");
        double milliseconds = 0;
        if (!program || std::fscanf(program, "%lf", &milliseconds) != 1)
            state.SkipWithError("the application rendered no frame");
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        if (program)
            pclose(program); // called after the measurement, because it waits until the program has ended
        work += milliseconds;
    }
    state.counters["work_ms"] = benchmark::Counter(work, benchmark::Counter::kAvgIterations);
    engine::Delete(folder);
}
BENCHMARK(StartToFirstPicture)->Unit(benchmark::kMillisecond)->UseManualTime();
