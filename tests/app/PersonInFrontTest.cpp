#include "app/PersonInFront.h"

#include "app/Components.h"
#include "device_sdk/Scanner.h"
#include "device_sdk/SimulatedSensors.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/host/Input.h"

#include <gtest/gtest.h>

#include <thread>

using device_sdk::SimulatedSensors;

class PersonInFrontTest : public testing::Test {
protected:
    PersonInFrontTest() {
        engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
        app::RegisterAllComponents();
        SimulatedSensors::Steer("reset");
        EXPECT_TRUE(SimulatedSensors::FollowClock());
        app::PersonInFront::Join();
    }
    ~PersonInFrontTest() override {
        engine::World::Get().UnloadAll();
        SimulatedSensors::Steer("reset");
    }

    /// How relaxed the simulated person is after a key was held.
    static double Hold(engine::Key key, double seconds) {
        auto& input = engine::Input::Get();
        input.SetKey(key, true);
        for (int i = 0; i < 2; ++i) {
            input.BeginFrame();
            engine::World::Get().RunFrame();
            engine::Clock::Get().Advance(seconds / 2);
        }
        input.SetKey(key, false);
        return SimulatedSensors::Read("relax");
    }

    static bool ShowsHint() {
        engine::World::Get().RunFrame();
        return engine::World::Get().Find<app::PersonInFront>()->hint->IsActive();
    }
};

TEST_F(PersonInFrontTest, TheArrowsCalmAndMakeTense) {
    engine::Clock::Get().SetManual(true);
    EXPECT_GT(Hold(engine::Key::Up, 10), 0.8);
    EXPECT_LT(Hold(engine::Key::Down, 10), 0.2);
}

TEST_F(PersonInFrontTest, ALineSaysSoWhileASensorIsConnected) {
    using device_sdk::SensorFamily;
    engine::Clock::Get().SetManual(false);
    engine::Clock::Get().SetSpeed(20);
    EXPECT_FALSE(ShowsHint());
    auto scanner = device_sdk::Scanner::Create({SensorFamily::SensorLEVeltra});
    scanner->Start();
    while (scanner->Sensors().empty())
        std::this_thread::yield();
    auto sensor = scanner->CreateSensor(scanner->Sensors()[0]);
    sensor->Connect();
    EXPECT_TRUE(ShowsHint());
    sensor->Disconnect();
    EXPECT_FALSE(ShowsHint());
    engine::Clock::Get().SetSpeed(1);
}
