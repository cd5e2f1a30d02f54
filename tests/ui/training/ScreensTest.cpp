#include "cloud/PersistentDataManager.h"
#include "framework/texts/SLocalizationManager.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/ShellFixture.h"
#include "ui/training/game_start/GameDifficultyLevelSelectorView.h"
#include "ui/training/page_parts/DescViewUIProvider.h"
#include "ui/training/results/GameResultsScreenUIManager.h"

namespace ui::training {

using enum shell::EUIScreens;
using records::EDifficultyLevel;

class TrainingScreens : public shell::ShellTest {
protected:
    TrainingScreens() { framework::SLocalizationManager::Instance().Init(); }

    template <class T>
    static T& Find() {
        return *engine::World::Get().Find<T>(true);
    }
    static std::string ResultsText(const std::string& path) {
        return engine::World::Get()
            .FindObject("ui/screens/GameResultsScreen/page/content/" + path)
            ->Get<widgets::Label>()
            ->PrintedText();
    }
};

/// No game is selected, so no game can be loaded. The application handles this like a failed download.
TEST_F(TrainingScreens, FailedGameStartReturnsToStartScreen) {
    Start();
    auto& signals = shell::BiofeedbackUISignals::Instance();
    for (auto* signal : {&signals.WS_WelcomeToMethodSelectButtonPressed, &signals.MSS_MethodEntryToDetailPressed,
                         &signals.MDS_SelectButtonPressed, &signals.GStart_StartGameButtonClick,
                         &signals.DPS_StartMonitoringPressed}) {
        signal->Raise();
        RunFrames(15);
    }
    ASSERT_EQ(Current(), GameStartedScreen);
    RunFrames(60);
    EXPECT_EQ(Current(), GameStartScreen);
    ExpectOnlyCurrentShows();
}

/// Like the statistics, the results show when the session began, not the current time.
TEST_F(TrainingScreens, ResultsShowStartTimeOfSession) {
    StartAfterGame();
    EXPECT_EQ(ResultsText("result/date") + ", " + ResultsText("result/clock"), "24 December, 23:55");
}

TEST_F(TrainingScreens, ResultsRingShowsZonesOneAfterAnother) {
    StartAfterGame();
    Find<GameResultsScreenUIManager>().UpdateInformation("Kite", {}, 50, 25, 60'000);
    const std::string ring = "GameResultsScreen/page/content/result/ring/";
    for (auto [zone, turned, filled] :
         {std::tuple{"red", 90.f, 0.245f}, {"orange", 0.f, 0.245f}, {"green", -90.f, 0.495f}}) {
        auto* object = engine::World::Get().FindObject("ui/screens/" + ring + zone);
        ASSERT_TRUE(object) << zone;
        EXPECT_NEAR(std::remainder(object->transform.LocalEuler().z - turned, 360), 0, 0.01) << zone;
        EXPECT_FLOAT_EQ(object->Get<widgets::Image>()->fillAmount, filled) << zone;
    }
    EXPECT_EQ(ResultsText("result/percent") + " " + ResultsText("zones/duration"), "50% 00:01:00");
}

TEST_F(TrainingScreens, ResultsShowStarsForScore) {
    StartAfterGame();
    for (auto [share, golden] : {std::pair(3, 0), {10, 1}, {30, 2}, {60, 3}}) {
        Find<GameResultsScreenUIManager>().UpdateInformation("Kite", {}, share, 0, 60'000);
        int count = 0;
        for (auto* star :
             engine::World::Get().FindObject("ui/screens/GameResultsScreen/page/content/result/stars")->Children())
            count += star->Get<widgets::Image>()->color.b < 0.1f;
        EXPECT_EQ(count, golden) << share;
    }
}

TEST_F(TrainingScreens, ResultsReserveSpaceWhileChartsLoad) {
    StartAfterGame();
    auto& results = Find<GameResultsScreenUIManager>();
    auto& charts = results.GetObject().GetInSubtree<DeviceValueChartsContainer>(true)->GetObject();
    const records::StatisticChart main{"main", {}}, additional{"additional", {}};
    for (auto [first, second, height] :
         {std::tuple(&main, &additional, 800.f), {&main, nullptr, 400.f}, {nullptr, &additional, 400.f}}) {
        results.ShowChartsLoadingBriefly(first, second);
        EXPECT_TRUE(charts.FindChild("main/wait")->IsActiveInHierarchy());
        EXPECT_EQ(charts.Get<widgets::Widget>()->LocalRect().Size().y, height);
        RunFrames(90);
        EXPECT_FALSE(charts.IsActive());
    }
    results.ShowChartsLoadingBriefly(nullptr, nullptr);
    EXPECT_FALSE(charts.IsActive());
}

TEST_F(TrainingScreens, SelectedDifficultyIsSaved) {
    Start();
    auto& choices = *cloud::PersistentDataManager::Instance()->AppContextData();
    auto& selector = Find<GameDifficultyLevelSelectorView>();
    auto& list = *selector.GetObject().GetInSubtree<widgets::PopupList>(true);
    selector.Init({EDifficultyLevel::EASY, EDifficultyLevel::HARD});
    selector.Show();
    EXPECT_EQ(list.Value(), " Easy ") << "the default level, medium, isn't available";
    list.SetValue(" Hard ");
    EXPECT_EQ(choices.SelectedGameDifficultyLevel(), EDifficultyLevel::HARD);
    selector.Init({});
    selector.Show();
    EXPECT_FALSE(selector.GetObject().IsActive());
}

TEST(DescView, PreviewShowsBeginningOfLongText) {
    const std::string more = "more";
    const DescViewUIProvider view;
    auto full = [](size_t units) { return DescViewUIProvider::AddColorTag(std::string(units - 14, 'a')); };
    EXPECT_EQ(view.PreviewText(full(200), more), full(200) + "...[-][/c] more");
    EXPECT_EQ(view.PreviewText(full(250), more), full(250).substr(0, 200) + "...[-][/c] more");
    auto longer = [](bool isLong, int previewMax, int length) { return isLong ? previewMax + 40 : length; };
    EXPECT_EQ(view.PreviewText(full(250), more, longer), full(250).substr(0, 240) + "...[-][/c] more");
    const auto cutAt = [&](int length) {
        return view.PreviewText("It is done. Well — " + std::string(200, 'a'), more, [=](auto...) { return length; });
    };
    EXPECT_EQ(cutAt(8), "It is...[-][/c] more");
    EXPECT_EQ(cutAt(14), "It is done...[-][/c] more") << "the ellipsis must replace the full stop";
    EXPECT_EQ(cutAt(20), "It is done. Well...[-][/c] more");
}

} // namespace ui::training
