#include "../../tests/native/lorvex/Session.h"
#include "common/FourierTransform.h"

#include <benchmark/benchmark.h>
#include <memory>

namespace {

/// Measures only the Fourier transforms that a packet of ten samples needs: a long and a short one for each hemisphere.
void BareTransforms(benchmark::State& state) {
    std::array<native::FourierTransform, 2> longWindows{native::FourierTransform(1000), native::FourierTransform(1000)};
    std::array<native::FourierTransform, 2> shortWindows{native::FourierTransform(128), native::FourierTransform(128)};
    for (auto* windows : {&longWindows, &shortWindows}) {
        for (auto& window : *windows)
            std::ranges::fill(window.Input(), 1.0);
    }
    for (auto _ : state) {
        for (auto& window : longWindows)
            benchmark::DoNotOptimize(window.Run().data());
        for (auto& window : shortWindows)
            benchmark::DoNotOptimize(window.Run().data());
    }
}
BENCHMARK(BareTransforms);

struct Recording {
    Recording() {
        Brain brain(1);
        for (auto& sample : samples)
            sample = brain.Next();
    }
    Brain::Sample Next() { return samples[next++ % samples.size()]; }

    std::array<Brain::Sample, 60 * Brain::rate> samples;
    size_t next = 0;
};

void Packet(benchmark::State& state) {
    auto recording = std::make_unique<Recording>();
    Session session;
    auto next = [&] { return recording->Next(); };
    for (int i = 0; i < 10 * Session::packetsPerSecond; i++)
        session.Packet(next);
    for (auto _ : state)
        benchmark::DoNotOptimize(session.Packet(next).relaxation);
}
BENCHMARK(Packet);

void HourOfSession(benchmark::State& state) {
    auto recording = std::make_unique<Recording>();
    auto next = [&] { return recording->Next(); };
    for (auto _ : state) {
        Session session;
        session.StartCalibration();
        for (int i = 0; i < 3600 * Session::packetsPerSecond; i++)
            benchmark::DoNotOptimize(session.Packet(next).relaxation);
    }
}
BENCHMARK(HourOfSession)->Unit(benchmark::kSecond);

} // namespace
