#pragma once

#include <benchmark/benchmark.h>

#include <string>
#include <vector>

/// Runs the automation script `lines` (see docs/pilot.md), for example to open a game. Then measures one minute of
/// frames while a simulated user plays. The application runs in a separate process, and the frames aren't drawn.
/// Results:
/// - the main thread's mean CPU time per frame
/// - "slowest_us": 99th percentile of the main thread's CPU time per frame, in microseconds
/// - "allocations": the main thread's mean number of memory allocations per frame
/// - "MB": memory of the process in megabytes, without mapped files
void MeasureFrames(benchmark::State& state, const std::vector<std::string>& lines);

/// Runs the automation script `lines` (see docs/pilot.md), for example to open a screen. Then draws frames for ten
/// seconds, without input. Reports the CPU time of all threads as a percentage of one processor.
void MeasureIdle(benchmark::State& state, const std::vector<std::string>& lines);

/// Runs the automation script `lines` (see docs/pilot.md), for example to open a game. Then draws frames in a window
/// for ten seconds, as fast as possible, while a simulated user plays. Reports the frames per second. Needs a desktop.
void MeasureWindow(benchmark::State& state, const std::vector<std::string>& lines);
