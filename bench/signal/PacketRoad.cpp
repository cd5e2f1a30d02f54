#include "../../tests/device_sdk/RecordingApi.h"
#include "../../tests/native/lorvex/Brain.h"
#include "../../tests/training/FakeServices.h"
#include "common/FourierTransform.h"
#include "device_sdk/SDKApiFactory.h"
#include "device_sdk/VeltraSensor.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"
#include "signal/EmotionalMathProvider.h"
#include "signal/HeadbandSignalChannels.h"
#include "signal/SignalMathConfigurator.h"
#include "training/DataProvider.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <malloc.h>

namespace {

/// The minimum work for one packet: a long and a short Fourier transform for each hemisphere of the brain.
struct BareTransforms {
    BareTransforms() {
        for (auto& window : windows)
            std::ranges::fill(window.Input(), 1.0);
    }
    void Run() {
        for (auto& window : windows)
            benchmark::DoNotOptimize(window.Run().data());
    }

    std::array<native::FourierTransform, 4> windows{native::FourierTransform(1000), native::FourierTransform(1000),
                                                    native::FourierTransform(128), native::FourierTransform(128)};
};

/// A fake sensor library, which delivers packets when Send() is called.
struct SensorLibrary : device_sdk::RecordingApi {
    using Packet = std::vector<device_sdk::VeltraSignalData>;

    SensorLibrary() { device_sdk::SDKApiFactory::Replace(this); }
    ~SensorLibrary() override { device_sdk::SDKApiFactory::Replace(nullptr); }

    uint8_t AddSignalDataCallbackVeltra(device_sdk::SdkHandle sensor,
                                        synaptasdk2::SignalDataCallbackVeltraSensor function,
                                        device_sdk::SdkHandle& registration, uintptr_t data,
                                        device_sdk::OpStatus& status) override {
        callback = function;
        user = reinterpret_cast<void*>(data);
        return RecordingApi::AddSignalDataCallbackVeltra(sensor, function, registration, data, status);
    }
    void Send(const Packet& packet) const { callback(1, packet.data(), int32_t(packet.size()), user); }

    synaptasdk2::SignalDataCallbackVeltraSensor callback = nullptr;
    void* user = nullptr;
};

struct Host : signals::ISignalHost {
    records::EGameDeviceType SelectedDeviceType() const override { return records::EGameDeviceType::Veltra; }
    bool IsElectrodeNormal() const override { return true; }
    bool ArtifactIsActive() const override { return false; }
    bool EegIsCalibrated() const override { return false; }
};

/// Sends a headband's packets through the whole signal path: from the sensor library's callback to the player's value.
struct Road {
    Road() {
        engine::Log::SetPrintingEnabled(false);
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
        channel->SignSensorCallbacks(sensor);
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
        library.Send(packets[next++ % packets.size()]);
        engine::MainQueue::Get().Run();
        return session->CurrentClampedColumnValue();
    }

    SensorLibrary library;
    std::shared_ptr<device_sdk::VeltraSensor> sensor = device_sdk::Sensor::Create<device_sdk::VeltraSensor>(1);
    Host host;
    training::FakeServices services;
    std::shared_ptr<training::DataProvider> session =
        std::make_shared<training::DataProvider>(training::SessionServices{services, services, services});
    std::shared_ptr<signals::VeltraEmotionalSignalChannel> channel =
        std::make_shared<signals::VeltraEmotionalSignalChannel>();
    std::shared_ptr<signals::EmotionalMathProvider> math = std::make_shared<signals::EmotionalMathProvider>(host);
    std::vector<SensorLibrary::Packet> packets{1500, SensorLibrary::Packet(10)};
    size_t next = 0;
};

double Median(std::vector<double>& list) {
    std::ranges::nth_element(list, list.begin() + list.size() / 2);
    return list[list.size() / 2];
}

/// Fails if a packet takes more than three times as long as its Fourier transforms alone. Measures both in turn, so
/// that a busy machine slows both.
void PacketRoad(benchmark::State& state) {
    using Clock = std::chrono::steady_clock;
    Road road;
    BareTransforms bare;
    std::vector<double> roadTimes, bareTimes;
    auto measure = [](std::vector<double>& times, auto work) {
        auto start = Clock::now();
        work();
        times.push_back(std::chrono::duration<double>(Clock::now() - start).count());
    };
    for (auto _ : state) {
        measure(roadTimes, [&] { benchmark::DoNotOptimize(road.Packet()); });
        measure(bareTimes, [&] { bare.Run(); });
        state.SetIterationTime(roadTimes.back());
    }
    constexpr double budget = 3;
    double ratio = Median(roadTimes) / Median(bareTimes);
    state.counters["ratio to transforms"] = ratio;
    if (ratio > budget)
        state.SkipWithError(
            ("a packet takes " + std::to_string(ratio) + " times as long as its Fourier transforms").c_str());
}
BENCHMARK(PacketRoad)->UseManualTime()->MinTime(2);

/// Measures how much memory use grows in an hour of training. Only the session's records should grow.
void HourOfSession(benchmark::State& state) {
    Road road;
    for (auto _ : state) {
        auto before = mallinfo2().uordblks;
        for (int i = 0; i < 3600 * 25; i++)
            benchmark::DoNotOptimize(road.Packet());
        state.counters["added bytes"] = double(mallinfo2().uordblks) - double(before);
    }
}
BENCHMARK(HourOfSession)->Unit(benchmark::kSecond)->Iterations(2);

} // namespace
