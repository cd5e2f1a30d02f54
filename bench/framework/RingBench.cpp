#include "framework/observable/RingBufferDouble.h"

#include <benchmark/benchmark.h>

#include <cmath>

/// Measures how long it takes to add a value to a full ring buffer. This time must not depend on the buffer's size.
static void AddToDoubleRing(benchmark::State& state) {
    framework::RingBufferDouble ring(int(state.range(0)), true, true);
    double time = 0;
    for (int i = 0; i < 2 * state.range(0); ++i)
        ring.add(std::sin(time += 0.1));
    for (auto _ : state)
        ring.add(std::sin(time += 0.1));
    benchmark::DoNotOptimize(ring.takeSliceCalc());
}
BENCHMARK(AddToDoubleRing)->RangeMultiplier(10)->Range(10, 100'000);
