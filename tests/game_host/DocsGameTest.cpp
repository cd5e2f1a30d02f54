#include "Kite.h"
#include "PlayedGame.h"

#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "game_host/core/ApplicationManager.h"

namespace game_host {

using DocsGameTest = PlayedGame;

/// The example in docs/games.md must be identical to Kite.h, and must work.
TEST_F(DocsGameTest, ExampleInTheDocumentationWorks) {
    const auto parts = engine::Split(engine::ReadText(SOURCE_FOLDER "/docs/games.md"), "```");
    std::string scene;
    for (auto& part : parts) {
        if (part.starts_with("cpp\n")) {
            EXPECT_EQ(part.substr(4), engine::ReadText(SOURCE_FOLDER "/tests/game_host/Kite.h"));
        }
        if (part.starts_with("xml\n"))
            scene = part.substr(4);
    }
    engine::RegisterComponents<games::kite::Kite>();
    engine::LogCapture log;
    Enter(scene);
    Screen().OnIntroEnd();
    Seconds(10.5);
    EXPECT_EQ(ApplicationManager::Instance().Player().Model().Points(), 10);
    TakeScreenshot("DocsGame");
    session.device.value = 0.9f;
    Seconds(5);
    EXPECT_EQ(ApplicationManager::Instance().Player().Model().Points(), 10);
    EXPECT_EQ(log.Count(engine::LogLevel::Error), 0u);
}

} // namespace game_host
