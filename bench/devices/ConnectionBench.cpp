#include "FrameMeter.h"

#include "../../tests/devices/DevicesFixture.h"
#include "device_sdk/SimulatedSensors.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"

#include <benchmark/benchmark.h>

namespace devices {

/// Searches for sensors, connects them and disconnects them. Fails if any frame blocks the main thread for longer than
/// 3 ms.
static void SearchConnectAndDisconnect(benchmark::State& state) {
    constexpr double budget = 0.003;
    engine::Log::SetPrintingEnabled(false);
    device_sdk::SimulatedSensors::UseApplicationClock();
    auto& clock = engine::Clock::Get();
    clock.SetSpeed(20);
    Host host;
    host.component = &engine::World::Get().AddEmptyScene("devices").Add("host").Add<RoutineHost>();
    DeviceProvider provider(host, host, std::make_unique<Channels>(std::make_shared<PacketCounter>()), host);
    FrameMeter meter;
    const auto until = [&](const auto& holds) {
        while (!holds()) {
            clock.BeginFrame();
            meter.Begin();
            engine::World::Get().RunFrame();
            provider.Update();
            meter.End();
            clock.WaitForNextFrame();
        }
    };
    for (auto _ : state) {
        provider.StartScanWithTimeout(30);
        until([&] { return provider.FoundedDevicesInfo().size() == 2; });
        for (auto& info : provider.FoundedDevicesInfo()) {
            bool connected = false, disconnected = false;
            provider.StartConnecting(info, false, [&] { connected = true; });
            until([&] { return connected; });
            provider.StartDisconnecting([&] { disconnected = true; });
            until([&] { return disconnected; });
        }
    }
    // Switch the clock to real time. At any other speed, only frames advance it, and no more frames follow, so
    // background work that waits for the clock would never end.
    clock.SetSpeed(1);
    engine::WaitForBackgroundTasks(20);
    state.counters["longest frame, ms"] = meter.LongestSeconds() * 1000;
    if (meter.LongestSeconds() > budget)
        state.SkipWithError("over the budget");
}
BENCHMARK(SearchConnectAndDisconnect)->Unit(benchmark::kMillisecond)->Iterations(20);

} // namespace devices
