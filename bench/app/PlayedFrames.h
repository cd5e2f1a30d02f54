#pragma once

#include <benchmark/benchmark.h>

#include <string>
#include <vector>

/// Measures a minute of frames after the pilot has run these lines, while the simulated user plays on. The application
/// runs in a process of its own. The results don't include drawing:
/// - the main thread's mean CPU time per frame; one frame in a hundred takes longer than "slowest_us"
/// - "allocations": the main thread's memory allocations per frame
/// - "MB": memory that belongs to the process alone
void MeasureFrames(benchmark::State& state, const std::vector<std::string>& lines);

/// Measures ten seconds without input after these lines, with frames drawn as for a window. Reports the CPU time of all
/// threads as a percentage of one processor.
void MeasureRest(benchmark::State& state, const std::vector<std::string>& lines);
