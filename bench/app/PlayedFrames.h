#pragma once

#include <benchmark/benchmark.h>

#include <string>
#include <vector>

/// Measures a minute of frames after the pilot has gone through the lines, and lets the simulated person play on. The
/// application runs in a process of its own. Drawing aside, this is told:
/// - the mean of the main thread's work in a frame; a frame of a hundred takes longer than "slowest_us"
/// - "allocations" of the main thread in a frame
/// - "MB" of memory that belongs to the process alone
void MeasureFrames(benchmark::State& state, const std::vector<std::string>& lines);

/// After the same lines, ten seconds in which nobody touches anything, drawn as for a window. Tells how long all
/// threads together work in a second.
void MeasureRest(benchmark::State& state, const std::vector<std::string>& lines);
