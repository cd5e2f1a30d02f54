#include "app/Components.h"
#include "app/PictureChoice.h"
#include "engine/assets/AssetFiles.h"
#include "engine/assets/Picture.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"
#include "engine/render/RenderRegistry.h"
#include "widgets/Image.h"
#include "widgets/InputRouter.h"
#include "widgets/UiRoot.h"

#include <gtest/gtest.h>

namespace fs = std::filesystem;

static void Wait(int tenths) {
    for (int i = 0; i < tenths; ++i) {
        engine::Clock::Get().Advance(0.1);
        engine::Clock::Get().BeginFrame();
    }
}

static void Tap(const app::PictureChoice& choice) {
    const glm::vec2 place = widgets::UiRoot::All().back()->WorldToViewport(choice.GetObject().transform.Position());
    for (const auto phase : {engine::TouchPhase::Began, engine::TouchPhase::Ended})
        widgets::InputRouter::Get().Touch(0, phase, place * glm::vec2(engine::RenderRegistry::Get().ScreenSize()));
}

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
    const auto open = [&](bool readsPictures) {
        app::PictureChooser::Show("Choose", answer);
        world.RunFrame();
        for (int step = readsPictures ? 2 : 1; step > 0; --step) {
            ASSERT_TRUE(engine::WaitForBackgroundTasks(10));
            world.RunFrame();
        }
    };
    ASSERT_NO_FATAL_FAILURE(open(true));
    auto choices = world.FindAll<app::PictureChoice>();
    ASSERT_EQ(choices.size(), 2u);
    EXPECT_FALSE(world.Find<app::PictureChooser>()->emptyNote->IsActive());
    EXPECT_EQ(choices[0]->GetObject().GetInSubtree<widgets::Label>()->text, "torn.jpg");
    EXPECT_EQ(choices[1]->GetObject().GetInSubtree<widgets::Label>()->text, "");
    EXPECT_NE(choices[0]->GetObject().transform.Position(), choices[1]->GetObject().transform.Position());
    EXPECT_EQ(log.Count(engine::LogLevel::Fault), 0u)
        << "faults are always printed, but a photo's name is personal data";
    EXPECT_EQ(choices[1]->Get<widgets::Image>()->GetTexture()->Size(), glm::vec2(8, 4));
    Wait(9);
    Tap(*choices[1]);
    EXPECT_TRUE(answers.empty()) << "this may be the second tap of a slow double tap on the old photo";
    Wait(2);
    Tap(*choices[1]);
    world.RunFrame();
    EXPECT_EQ(answers, std::vector{home / "Картинки/2026/12/28/good.PNG"});

    ASSERT_NO_FATAL_FAILURE(open(false));
    Wait(11);
    Tap(*world.Find<app::PictureChoice>());
    EXPECT_EQ(answers.size(), 1u) << "the user can't see yet which picture this is";
    world.Find<app::PictureChooser>()->Cancel();
    ASSERT_TRUE(engine::WaitForBackgroundTasks(10));
    world.RunFrame();

    engine::Delete(home);
    ASSERT_NO_FATAL_FAILURE(open(true));
    EXPECT_TRUE(world.Find<app::PictureChooser>()->emptyNote->IsActive());
    EXPECT_TRUE(widgets::InputRouter::Get().PressKey(widgets::Key::Back));
    world.RunFrame();
    EXPECT_EQ(answers.size(), 3u);
    EXPECT_EQ(answers.back(), fs::path());
    EXPECT_EQ(world.Find<app::PictureChooser>(), nullptr);
    EXPECT_FALSE(widgets::InputRouter::Get().PressKey(widgets::Key::Back)) << "the chooser closed itself after the tap";
}
