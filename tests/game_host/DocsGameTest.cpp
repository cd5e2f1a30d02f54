#include "PlayedGame.h"

#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/mirror/Mirror.h"

namespace sample {

/// Rises with the value, and earns a point for each second in the frame.
class Kite : public game_host::GameComponent {
public:
    float height = 6; ///< from the lowest value to the highest

    void OnGameFrame(float seconds) override {
        GetTransform().SetLocalPosition({0, (Device().ReadValueF() - 0.5f) * height, 0});
        if (!Status().IsDevicesReady() || game_host::Mirror::Find()->Closeness() < 1)
            return;
        held += seconds;
        if (held >= 1 && GiveAid(1))
            held -= 1;
    }

private:
    float held = 0; ///< seconds without a point yet

    BOOST_DESCRIBE_CLASS(Kite, (GameComponent), (height), (), ())
};

} // namespace sample

namespace game_host {

using DocsGameTest = PlayedGame;

/// The game on the page is this one, and it can be played.
TEST_F(DocsGameTest, IsPlayed) {
    const auto parts = engine::Split(engine::ReadText(SOURCE_FOLDER "/docs/games.md"), "```");
    const std::string source = engine::ReadText(SOURCE_FOLDER "/tests/game_host/DocsGameTest.cpp");
    std::string scene;
    for (auto& part : parts) {
        if (part.starts_with("cpp\n")) {
            EXPECT_NE(source.find(part.substr(4)), source.npos) << "not what is tried here:\n" << part;
        }
        if (part.starts_with("xml\n"))
            scene = part.substr(4);
    }
    engine::RegisterComponents<sample::Kite>();
    engine::LogCapture log;
    Enter(scene);
    Screen().OnIntro();
    Seconds(10.5);
    EXPECT_EQ(ApplicationManager::Instance().Player().Model().Points(), 10);
    TakePicture("DocsGame");
    session.device.value = 0.9f;
    Seconds(5);
    EXPECT_EQ(ApplicationManager::Instance().Player().Model().Points(), 10);
    EXPECT_EQ(log.Count(engine::LogLevel::Error), 0u);
}

} // namespace game_host
