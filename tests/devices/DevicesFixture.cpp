#include "DevicesFixture.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"

namespace devices {

DevicesFixture::DevicesFixture() {
    engine::Log::SetPrintingEnabled(false);
    host.component = &engine::World::Get().AddEmptyScene("devices").Add("host").Add<RoutineHost>();
    engine::Clock::Get().SetSpeed(20);
    StartApplication();
}

DevicesFixture::~DevicesFixture() {
    StopApplication();
    engine::World::Get().UnloadAll();
    // No frames run from here on. Without frames, the clock only advances at speed 1. At any other speed, background
    // tasks that wait for a certain time would never end.
    engine::Clock::Get().SetSpeed(1);
    EXPECT_TRUE(engine::WaitForBackgroundTasks(20));
    engine::MainQueue::Get().Run();
    engine::Log::SetPrintingEnabled(true);
}

void DevicesFixture::StartApplication() {
    provider = nullptr;
    provider = std::make_unique<DeviceProvider>(host, host, std::make_unique<Channels>(counter), host);
}

void DevicesFixture::Frame() {
    engine::Clock::Get().BeginFrame();
    engine::World::Get().RunFrame();
    if (provider)
        provider->Update();
    engine::Clock::Get().WaitForNextFrame();
}

testing::AssertionResult DevicesFixture::Until(const std::function<bool()>& holds, double seconds) {
    double end = engine::Clock::Get().Seconds() + seconds;
    while (!holds()) {
        if (engine::Clock::Get().Seconds() > end)
            return testing::AssertionFailure() << "the condition wasn't true within " << seconds << " s";
        Frame();
    }
    return testing::AssertionSuccess();
}

void DevicesFixture::Run(double seconds) {
    EXPECT_FALSE(Until([] { return false; }, seconds));
}

} // namespace devices
