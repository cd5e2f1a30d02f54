#include "app/Components.h"
#include "app/PictureChoice.h"
#include "engine/assets/AssetFiles.h"
#include "engine/assets/Picture.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"
#include "widgets/Image.h"
#include "widgets/InputRouter.h"

#include <gtest/gtest.h>

namespace fs = std::filesystem;

/// The chooser shows readable pictures, and the names of unreadable ones. It calls its callback once: with the path of
/// the tapped picture, or with an empty path if the user goes back.
TEST(PictureChooser, ReturnsTheTappedPictureOrAnEmptyPath) {
    auto home = fs::temp_directory_path() / "chooser";
    engine::WriteFile(home / "Картинки/2026/12/28/good.PNG", engine::Picture(8, 4, {255, 0, 0, 255}).EncodePng());
    fs::create_directory_symlink(home / "Картинки", home / "Картинки/2026/circle");
    engine::WriteFile(home / "Картинки/letter.txt", "no picture");
    engine::WriteFile(home / "Downloads/torn.jpg", "no picture");
    engine::WriteFile(home / "Downloads/unpacked/icon.png", "no picture");
    engine::WriteFile(home / "settings/user-dirs.dirs", "XDG_PICTURES_DIR=\"$HOME/Картинки\"\n");
    engine::SetEnvironment("HOME", home.string());
    engine::SetEnvironment("XDG_CONFIG_HOME", (home / "settings").string());
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    app::RegisterAllComponents();
    engine::Clock::Get().SetManual(true);
    auto& world = engine::World::Get();
    std::vector<fs::path> answers;
    engine::PictureFilePicker::ResultCallback answer([&](const fs::path& path) { answers.push_back(path); });

    const engine::LogCapture log;
    const auto open = [&] {
        app::PictureChooser::Show("Choose", answer);
        world.RunFrame();
        for ([[maybe_unused]] auto* step : {"search", "read"}) {
            ASSERT_TRUE(engine::WaitForBackgroundTasks(10));
            world.RunFrame();
        }
    };
    ASSERT_NO_FATAL_FAILURE(open());
    auto choices = world.FindAll<app::PictureChoice>();
    ASSERT_EQ(choices.size(), 2u);
    EXPECT_FALSE(world.Find<app::PictureChooser>()->emptyNote->IsActive());
    EXPECT_EQ(choices[0]->GetObject().GetInSubtree<widgets::Label>()->text, "torn.jpg");
    EXPECT_EQ(choices[1]->GetObject().GetInSubtree<widgets::Label>()->text, "");
    EXPECT_NE(choices[0]->GetObject().transform.Position(), choices[1]->GetObject().transform.Position());
    EXPECT_EQ(log.Count(engine::LogLevel::Fault), 0u)
        << "faults are always printed, but a photo's name is personal data";
    EXPECT_EQ(choices[1]->Get<widgets::Image>()->GetTexture()->Size(), glm::vec2(8, 4));
    choices[1]->OnClick();
    world.RunFrame();
    EXPECT_EQ(answers, std::vector{home / "Картинки/2026/12/28/good.PNG"});

    engine::Delete(home);
    ASSERT_NO_FATAL_FAILURE(open());
    EXPECT_TRUE(world.Find<app::PictureChooser>()->emptyNote->IsActive());
    EXPECT_TRUE(widgets::InputRouter::Get().PressKey(widgets::Key::Back));
    world.RunFrame();
    EXPECT_EQ(answers.size(), 2u);
    EXPECT_EQ(answers.back(), fs::path());
    EXPECT_EQ(world.Find<app::PictureChooser>(), nullptr);
    EXPECT_FALSE(widgets::InputRouter::Get().PressKey(widgets::Key::Back)) << "the chooser closed itself after the tap";
}
