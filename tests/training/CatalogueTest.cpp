#include "ApplicationFixture.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"

namespace training {

using device_sdk::SimulatedSensors;

template <class File>
static File Shipped(const std::string& name) {
    return engine::ParseJson<File>(engine::ReadText(SOURCE_FOLDER "/content/BuildInContent/" + name));
}

/// In every shipped training method, users must be able to keep their value in the target frame (the range that it must
/// reach) most of the time.
TEST_F(ApplicationTest, UsersCanStayInTheTargetFrameInEveryShippedMethod) {
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
    services.frames = Shipped<records::FrameDescArray>("frame_desc.json").frameDescs;
    for (const auto& method : Shipped<records::MethodologyArray>("methodology.json").methodologies) {
        SCOPED_TRACE(method.nameId);
        services.methodology = method;
        gameTime = 0;
        Manager().GameStarted();
        SimulatedSensors::RunCommand("relax 0.35");
        Manager().StartCalibration();
        ASSERT_TRUE(Until([&] { return gameTime > 0; }, 60));

        const bool isCalm = method.methodTypes.front() == records::MethodType::EEG_ALPHA;
        bool isHigh = false;
        int green = 0, all = 0;
        onFrame = [&] {
            const auto frame = Manager().ReadFrame(gameTime);
            if (const bool wasHigh = std::exchange(isHigh, frame.top > 80); isHigh != wasHigh)
                SimulatedSensors::RunCommand(!isHigh ? "relax 0.35" : isCalm ? "relax 0.8" : "relax 0.1");
            const double column = Manager().ReadValue();
            green += column >= frame.bottom && column <= frame.top;
            ++all;
        };
        Run(100);
        onFrame = nullptr;
        EXPECT_GT(double(green) / all, 0.7);
        Manager().GameStopped();
    }
}

} // namespace training
