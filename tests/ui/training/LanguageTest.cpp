#include "ProgressFixture.h"

#include "cloud/data/RealtimeDatabaseManager.h"

namespace ui::training {

/// A person may change the phone's language while a screen shows.
struct LanguageTest : ProgressTest {
    void Speak(const std::string& language) { SetPhone(language, {1080, 1920}, 0); }
};

TEST_F(LanguageTest, WhatWasReadStays) {
    SignIn();
    Train(3);
    score.gameCount = 3;
    score.gameTime = 18 * 60'000;
    score.bestScore = 57;
    score.userPointsCommon = 250;
    cloud::RealtimeDatabaseManager::Instance().WriteScoreGameItem(score);
    GoTo({"MDS_BackToSelectionOneButtonPressed", "MSS_MethodEntryToDetailPressed"});
    ASSERT_TRUE(WaitUntil([] { return TextAt("records/sums/count") == "3"; }));
    EXPECT_EQ(TextAt("records/sums/time") + " " + TextAt("records/sums/best"), "00:18:00 57");
    EXPECT_EQ(TextAt("records/steps/percent"), "49%") << "of the first level";
    Speak("Russian");
    EXPECT_EQ(TextAt("records/sums/count"), "3");

    GoTo({"MDS_SelectButtonPressed"});
    ASSERT_TRUE(WaitUntil([] { return ShowsAt("achievements/badge"); }));
    framework::RuntimeAppContext::Instance().SelectedGameTime = 7;
    Speak("English");
    EXPECT_TRUE(ShowsAt("achievements/badge"));
    EXPECT_EQ(TextAt("end/minutes"), "7 min");
}

TEST_F(LanguageTest, NewAchievementsFollow) {
    SignIn();
    Train(3);
    auto& context = framework::RuntimeAppContext::Instance();
    context.IsLoadFromGame = true;
    context.CurrentStatistic = std::make_shared<records::Statistic>(stored.back());
    engine::World::Get().Load("MainWindow");
    RunFrames(1);
    ASSERT_TRUE(WaitUntil([] { return ShowsAt("content/achievements"); }));
    EXPECT_EQ(TextAt("achievements/row/name"), "In one breath");
    Speak("Russian");
    EXPECT_EQ(TextAt("achievements/row/name"), "На\u00A0одном дыхании");
}

} // namespace ui::training
