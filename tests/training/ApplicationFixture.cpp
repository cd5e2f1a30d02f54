#include "ApplicationFixture.h"

#include "engine/core/Log.h"
#include "engine/core/Worker.h"

namespace training {

using device_sdk::SimulatedSensors;
using engine::Clock;

void ApplicationTest::SetUp() {
    engine::Log::SetPrintingEnabled(false);
    static bool usesApplicationClock = SimulatedSensors::UseApplicationClock();
    ASSERT_TRUE(usesApplicationClock);
    SimulatedSensors::RunCommand("reset");
    Clock::Get().SetManual(false);
    // 25 times real time. At a higher speed, tests could fail on busy machines, where threads may start late.
    Clock::Get().SetSpeed(25);
    services.methodology.calibrationWindow = 50;
    services.methodology.columnWindow = 5;
    services.methodology.orangeZone = 15;
    DeviceManager::SetServices(services, services, settings);
    DeviceManager::Initialize();
}

void ApplicationTest::TearDown() {
    engine::World::Get().UnloadAll();
    EXPECT_TRUE(engine::WaitForBackgroundTasks(20));
    engine::MainQueue::Get().Run();
    Clock::Get().SetSpeed(1);
    engine::Log::SetPrintingEnabled(true);
}

void ApplicationTest::Frame() {
    auto& clock = Clock::Get();
    clock.BeginFrame();
    engine::World::Get().RunFrame();
    auto& manager = Manager();
    if (manager.GameIsPlayed() && manager.CalibrationState() == devices::EDeviceCalibrationState::READY) {
        gameTime += clock.Delta();
        auto frame = manager.ReadFrame(gameTime);
        manager.PushData(gameTime, frame.bottom, frame.top, manager.ReadValue(), true);
    }
    if (onFrame)
        onFrame();
    clock.WaitForNextFrame();
}

testing::AssertionResult ApplicationTest::Until(const std::function<bool()>& holds, double seconds) {
    double end = Clock::Get().Seconds() + seconds;
    while (!holds()) {
        if (Clock::Get().Seconds() > end)
            return testing::AssertionFailure() << "not within " << seconds << " s";
        Frame();
    }
    return testing::AssertionSuccess();
}

void ApplicationTest::Run(double seconds) {
    EXPECT_FALSE(Until([] { return false; }, seconds));
}

void ApplicationTest::ConnectTo(records::EDeviceType type) {
    auto& manager = Manager();
    auto found = [&] {
        auto list = manager.FoundedDevicesInfo();
        return std::ranges::find(list, type, &records::DeviceInfo::Type) != list.end();
    };
    manager.BeginScanDevice(3, {type});
    ASSERT_TRUE(Until(found, 60));
    auto list = manager.FoundedDevicesInfo();
    manager.Connect(*std::ranges::find(list, type, &records::DeviceInfo::Type), true, nullptr);
    ASSERT_TRUE(Until([&] { return manager.IsConnected(); }, 60));
}

} // namespace training
