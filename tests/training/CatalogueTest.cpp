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
/// reach) most of the time. While the target frame is low, they let go. In a method with such pauses, users who always
/// concentrate or always let go must be less successful.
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
        struct Frames {
            int green = 0, all = 0;
            int64_t valueSum = 0;
        } pause, effort;
        bool isEffort = false;
        onFrame = [&] {
            const auto frame = Manager().ReadFrame(gameTime);
            if (const bool before = std::exchange(isEffort, frame.bottom > 40); isEffort != before)
                SimulatedSensors::RunCommand(!isEffort ? "relax 0.9" : isCalm ? "relax 0.8" : "relax 0.1");
            auto& frames = isEffort ? effort : pause;
            frames.green += frame.Contains(Manager().ReadValue());
            frames.valueSum += Manager().ReadValue();
            ++frames.all;
        };
        Run(100);
        onFrame = nullptr;
        EXPECT_GT(effort.green, 0.7 * effort.all);
        EXPECT_GE(pause.green, 0.7 * pause.all);
        for (const auto& frames : {pause, effort}) {
            if (pause.all == 0)
                break;
            const int value = int(frames.valueSum / frames.all);
            int green = 0;
            for (int time = 0; time < 600; ++time)
                green += Manager().ReadFrame(time).Contains(value);
            EXPECT_LT(green, 0.6 * 600) << "for a user whose value is always " << value;
        }
        Manager().GameStopped();
    }
}

} // namespace training
