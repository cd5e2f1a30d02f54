#include "device_sdk/SDKException.h"
#include "device_sdk/Veltra2Sensor.h"
#include "engine/core/Clock.h"
#include "LibraryFixture.h"

#include <malloc.h>

#include <future>

namespace device_sdk {

TEST_F(Library, PacketsContinueAfterAHandlerFails) {
    auto info = Find(SensorFamily::SensorLEVeltra2);
    auto headband = std::dynamic_pointer_cast<IVeltra2Sensor>(scanner->CreateSensor(info));
    ASSERT_TRUE(headband);
    headband->Connect();
    EXPECT_EQ(headband->State(), SensorState::StateInRange);

    engine::LogCapture log;
    std::promise<std::vector<SignalChannelsData>> second;
    auto arrival = second.get_future();
    int packets = 0;
    headband->EventVeltra2SignalDataRecived().Add(Veltra2SignalDataRecived::Handler(
        [&](const std::shared_ptr<ISensor>& from, const std::vector<SignalChannelsData>& data) {
            EXPECT_EQ(from, headband);
            if (++packets == 1)
                throw std::runtime_error("this handler is broken");
            if (packets == 2)
                second.set_value(data);
        }));
    headband->ExecCommand(SensorCommand::CommandStartSignal);
    ASSERT_EQ(arrival.wait_for(std::chrono::seconds(30)), std::future_status::ready);
    auto data = arrival.get();
    headband->Dispose();
    ASSERT_EQ(data.size(), 10);
    EXPECT_EQ(data[0].PackNum, 10);
    EXPECT_EQ(data[0].Samples.size(), 4);
    EXPECT_TRUE(log.Contains("this handler is broken"));
    EXPECT_THROW(headband->State(), SDKException);
}

TEST_F(Library, AmplifierSettingsHaveOneEntryForEachChannel) {
    auto info = Find(SensorFamily::SensorLEVeltra2);
    auto headband = std::dynamic_pointer_cast<IVeltra2Sensor>(scanner->CreateSensor(info));
    headband->Connect();
    auto amplifier = headband->AmplifierParamVeltra2();
    ASSERT_EQ(amplifier.ChGain.size(), 4);
    amplifier.ChGain[3] = SensorGain::SensorGain3;
    amplifier.ChResistUse[0] = false;
    headband->SetAmplifierParamVeltra2(amplifier);
    EXPECT_EQ(headband->AmplifierParamVeltra2().ChGain, amplifier.ChGain);
    EXPECT_EQ(headband->AmplifierParamVeltra2().ChResistUse, amplifier.ChResistUse);
    EXPECT_EQ(headband->SupportedChannelsVeltra2().size(), 4);
}

TEST_F(Library, ReleasedSensorsLeakNoMemory) {
    auto info = Find(SensorFamily::SensorLEVeltra);
    auto cycle = [&] {
        auto sensor = scanner->CreateSensor(info);
        // Retry, because Connect() fails while the previous sensor is connected. Its destructor disconnects it, but may
        // be delayed by a packet that is being delivered.
        ASSERT_TRUE(Eventually([&] {
            try {
                sensor->Connect();
                return true;
            } catch (const SDKException&) {
                return false;
            }
        }));
        sensor->ExecCommand(SensorCommand::CommandStartSignal);
    };
    for (int i = 0; i < 100; ++i)
        ASSERT_NO_FATAL_FAILURE(cycle());
    size_t bytes = mallinfo2().uordblks;
    for (int i = 0; i < 1000; ++i)
        ASSERT_NO_FATAL_FAILURE(cycle());
    EXPECT_LT(mallinfo2().uordblks, bytes + 20'000);
}

TEST(SimulatedSensors, UseTheApplicationsClock) {
    auto& clock = engine::Clock::Get();
    clock.SetManual(true);
    ASSERT_TRUE(SimulatedSensors::UseApplicationClock());
    auto scanner = Scanner::Create({SensorFamily::SensorLEVeltra});
    scanner->Start();
    std::this_thread::sleep_for(std::chrono::milliseconds(400));
    EXPECT_TRUE(scanner->Sensors().empty());
    clock.Advance(0.4);
    EXPECT_TRUE(Eventually([&] { return !scanner->Sensors().empty(); }));
    scanner.reset();
    clock.SetManual(false);
    // The simulation's clock can't be changed while a scanner exists. A running callback may keep the scanner alive for
    // a moment, so retry.
    EXPECT_TRUE(Eventually([] { return synaptasdk2::setSimulationClock(nullptr); }));
}

} // namespace device_sdk
