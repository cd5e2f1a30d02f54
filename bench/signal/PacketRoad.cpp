#include "../../tests/native/lorvex/Brain.h"
#include "../../tests/training/FakeServices.h"
#include "common/Transform.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"
#include "signal/EmotionalMathProvider.h"
#include "signal/HeadbandSignalChannels.h"
#include "signal/SignalMathConfigurator.h"
#include "training/DataProvider.h"

#include <benchmark/benchmark.h>

#include <malloc.h>

namespace {

/// What a packet of ten samples can't do without: the spectra of both sides, long and short.
void BareTransforms(benchmark::State& state) {
    std::array<native::Transform, 2> longWindows{native::Transform(1000), native::Transform(1000)};
    std::array<native::Transform, 2> shortWindows{native::Transform(128), native::Transform(128)};
    for (auto* windows : {&longWindows, &shortWindows})
        for (auto& window : *windows)
            std::ranges::fill(window.Input(), 1.0);
    for (auto _ : state)
        for (auto* windows : {&longWindows, &shortWindows})
            for (auto& window : *windows)
                benchmark::DoNotOptimize(window.Run().data());
}
BENCHMARK(BareTransforms);

struct Host : signals::ISignalHost {
    records::EGameDeviceType SelectedDeviceType() const override { return records::EGameDeviceType::Veltra; }
    bool IsElectrodeNormal() const override { return true; }
    bool ArtifactIsActive() const override { return false; }
    bool EegIsCalibrated() const override { return false; }
};

/// A headband's session, from what the sensor library hands over to the column.
struct Road {
    Road() {
        engine::Log::SetOutput(false);
        engine::Clock::Get().SetManual(true);
        Brain brain(1);
        for (auto& packet : packets)
            for (auto& record : packet) {
                auto sample = brain.Next();
                record.O1 = sample[0];
                record.O2 = sample[1];
                record.T3 = sample[2];
                record.T4 = sample[3];
            }
        math->Init(records::MethodType::EEG_ALPHA,
                   signals::SignalMathConfigurator().GetEmotional(250, native_math::SideType::NONE, true));
        channel->ConnectTo(math);
        math->dataReceived.Add({session, &training::DataProvider::DataReceived});
        math->calibrationStatusChanged.Add({session, &training::DataProvider::CalibrationDataReceived});
        session->GameStarted({});
        session->StartCalibration([this] { math->StartCalibration(); });
        while (session->CalibrationState() != devices::EDeviceCalibrationState::READY)
            Packet();
    }

    float Packet() {
        engine::Clock::Get().Advance(0.04);
        channel->OnReceivedSignal(nullptr, packets[next++ % packets.size()]);
        engine::MainQueue::Get().Run();
        return session->CurrentClampedColumnValue();
    }

    Host host;
    training::FakeServices services;
    std::shared_ptr<training::DataProvider> session =
        std::make_shared<training::DataProvider>(training::SessionServices{services, services, services});
    std::shared_ptr<signals::VeltraEmotionalSignalChannel> channel =
        std::make_shared<signals::VeltraEmotionalSignalChannel>();
    std::shared_ptr<signals::EmotionalMathProvider> math = std::make_shared<signals::EmotionalMathProvider>(host);
    std::vector<std::vector<device_sdk::VeltraSignalData>> packets{1500, std::vector<device_sdk::VeltraSignalData>(10)};
    size_t next = 0;
};

/// Budget: three times the bare transforms.
void PacketRoad(benchmark::State& state) {
    Road road;
    for (auto _ : state)
        benchmark::DoNotOptimize(road.Packet());
}
BENCHMARK(PacketRoad);

/// Nothing may grow with a session's length but its own records.
void HourOfSession(benchmark::State& state) {
    Road road;
    for (auto _ : state) {
        auto before = mallinfo2().uordblks;
        for (int i = 0; i < 3600 * 25; i++)
            benchmark::DoNotOptimize(road.Packet());
        state.counters["bytes grown"] = double(mallinfo2().uordblks) - double(before);
    }
}
BENCHMARK(HourOfSession)->Unit(benchmark::kSecond)->Iterations(2);

} // namespace
