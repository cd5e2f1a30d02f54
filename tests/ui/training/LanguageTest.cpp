#include "ProgressFixture.h"

#include "cloud/data/RealtimeDatabaseManager.h"
#include "startup/ApplicationInstance.h"

#include <gmock/gmock.h>

namespace ui::training {

/// Changes the simulated phone's language while a screen is visible.
struct LanguageTest : ProgressTest {
    void Speak(const std::string& language) { SetPhone(language, {1080, 1920}, 0); }
};

TEST_F(LanguageTest, LoadedStatisticsSurviveALanguageChange) {
    SignIn();
    Train(3);
    score.gameCount = 3;
    score.gameTime = 18 * 60'000;
    score.bestScore = 57;
    score.userPointsCommon = 250;
    cloud::RealtimeDatabaseManager::Instance().WriteScoreGameItem(score);
    GoTo({"MDS_BackToSelectionOneButtonPressed", "MSS_MethodEntryToDetailPressed"});
    ASSERT_TRUE(WaitUntil([] { return TextAt("records/sums/count") == "3"; }));
    EXPECT_EQ(SeenAt("records"), R"(YOUR PROGRESS
Level 1 | 49%
Points to go: 250. Time and achievements count.
3 | 00:18:00 | 57
Sessions | Total time | Best result, %)");
    Speak("Russian");
    EXPECT_EQ(TextAt("records/sums/count"), "3");

    GoTo({"MDS_SelectButtonPressed"});
    ASSERT_TRUE(WaitUntil([] { return ShowsAt("achievements/badge"); }));
    EXPECT_EQ(SeenAt("GameStartScreen"), R"(<icon-back>
<picture>
Лёгкий полёт
Рекомендуем: 5 мин
Маленький самолёт следует за вашим состоянием. Найдите тёплый поток, и он понесёт вас.
Завершить автоматически
<icon-star> | Достижения | 2 | <icon-right>
Начать)");
    Tap("shutdownSwitch");
    RunFrames(30);
    Tap("end");
    RunFrames(30);
    widgets::InputRouter::Get().Text("7");
    widgets::InputRouter::Get().PressKey(widgets::Key::Enter);
    EXPECT_EQ(TextAt("end/minutes"), "7 мин");
    Speak("English");
    EXPECT_TRUE(ShowsAt("achievements/badge"));
    EXPECT_EQ(TextAt("end/minutes"), "7 min");
    Tap("foot/start");
    EXPECT_EQ(framework::RuntimeAppContext::Instance().SelectedGameTime, 7)
        << "the game must end after the selected time";
}

TEST_F(LanguageTest, RequestForAReviewFollowsLanguageChange) {
    SignIn();
    startup::ApplicationInstance::Instance()->ShowReviewDialog();
    for (const auto& [language, link] : {std::pair("English", "write to us"), {"Russian", "напишите нам"}}) {
        Speak(language);
        EXPECT_THAT(TextAt("text/message"), testing::HasSubstr(link));
    }
}

TEST_F(LanguageTest, NewAchievementsFollowLanguageChange) {
    SignIn();
    Train(3);
    auto& context = framework::RuntimeAppContext::Instance();
    context.IsLoadFromGame = true;
    context.CurrentStatistic = std::make_shared<records::Statistic>(stored.back());
    auto& choices = *cloud::PersistentDataManager::Instance()->AppContextData();
    auto seen = choices.AchieveSeen();
    seen.SetSeen(1, 1, 2);
    choices.SetAchieveSeen(seen);
    engine::World::Get().Load("MainWindow");
    RunFrames(1);
    EXPECT_TRUE(WaitUntil([] { return ShowsAt("content/busy"); }));
    ASSERT_TRUE(WaitUntil([] { return ShowsAt("content/achievements"); }));
    RunFrames(150); // waits until the stars have appeared
    EXPECT_EQ(SeenAt("GameResultsScreen"), R"(Your session
Gliding light | 24 December | 19:07
48%
in the light
<icon-star> | <icon-star> | <icon-star>
You are finding the way into the light.
In one breath
<picture> | +30
Stay in the light for 30 seconds without a break.
48% in the light
00:07:00
31% nearly there
Duration
21% outside
Done)");
    EXPECT_FALSE(choices.AchieveSeen().IsSeen(1, 1, 2)) << "an achievement that is completed again is new again";
    Speak("Russian");
    EXPECT_EQ(TextAt("achievements/row/name"), "На\u00A0одном дыхании");
}

} // namespace ui::training
