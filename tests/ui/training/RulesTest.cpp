#include "ui/training/achievements/NewAchievements.h"
#include "ui/training/method_details/MethodProgress.h"
#include "ui/training/method_menu/MethodsScrollView.h"
#include "ui/training/results/GameResultsScreenUIManager.h"

#include "engine/core/TimeZone.h"
#include <gtest/gtest.h>

namespace ui::training {

using records::ScoreGame;

TEST(MethodProgress, SumsPointsOfAllGames) {
    struct Case {
        double points;
        float level;
        int percent, left;
    };
    for (auto [points, level, percent, left] :
         {Case{0, 1, 0, 500}, Case{100, 1, 19, 400}, Case{500, 2, 0, 497}, Case{1000, 3, 0, 492}}) {
        const auto score = MethodProgress::Of(
            7, {ScoreGame{.gameId = 1, .methodId = 7, .userPointsCommon = points * 0.75, .statPointsCommon = -50},
                ScoreGame{.gameId = 2, .methodId = 7, .gameTime = 60000, .statPointsCommon = points * 0.25},
                ScoreGame{.gameId = 1, .methodId = 8, .bestScore = 100, .userPointsCommon = 3000}});
        EXPECT_EQ(score.methodLevel, level) << points;
        EXPECT_EQ(MethodProgress::LevelPercent(score), percent) << points;
        EXPECT_EQ(MethodProgress::PointsToNextLevel(score), left) << points;
        EXPECT_EQ(score.bestScore, 0);
        EXPECT_EQ(score.sessionsTime, 60000);
    }
}

TEST(MethodProgress, DurationsCanExceedOneDay) {
    EXPECT_EQ(MethodProgress::TimeText(3'723'000, "HH:mm:ss"), "01:02:03");
    EXPECT_EQ(MethodProgress::TimeText(98'100'000, "HH:mm:ss"), "27:15:00");
    EXPECT_EQ(MethodProgress::TimeText(360'000'000, "HH:mm"), "100:00");
}

TEST(MethodsMenu, SortsUnlockedFirstThenGroupsThenMethods) {
    auto entry = [](int32_t order, bool isGroup, bool isLocked) {
        MethodsEntry made;
        made.order = order;
        made.entryLocked = isLocked;
        if (!isGroup)
            made.methodTypeImg = records::MethodType::EEG;
        return made;
    };
    std::vector<MethodsEntry> items{entry(3, false, false), entry(5, true, false), entry(1, true, true),
                                    entry(1, false, false), entry(2, true, false)};
    MethodsScrollView::SortScrollViewEntriesModel(items);
    std::string order;
    for (auto& item : items)
        order += (item.isMethodology() ? "m" : "g") + std::to_string(item.order) + (item.entryLocked ? "!" : " ");
    EXPECT_EQ(order, "g2 g5 m1 m3 g1!");
}

TEST(Results, CommentAndStarsDependOnPercentages) {
    struct Case {
        int perfect, good, stars;
        const char* key;
    };
    for (auto [perfect, good, stars, key] :
         {Case{4, 0, 0, "title_stat_result_1"}, Case{29, 49, 2, "title_stat_result_1"},
          Case{29, 50, 2, "title_stat_result_2"}, Case{49, 2, 2, "title_stat_result_3"},
          Case{49, 1, 2, "title_stat_result_4"}, Case{50, 30, 3, "title_stat_result_5"},
          Case{65, 0, 3, "title_stat_result_6"}, Case{90, 0, 3, "title_stat_result_7"},
          Case{91, 9, 3, "title_stat_result_8"}}) {
        EXPECT_EQ(GameResultsScreenUIManager::ScoreTextKey(perfect, good, 100 - perfect - good), key) << perfect;
        EXPECT_EQ(GameResultsScreenUIManager::StarCount(perfect), stars) << perfect;
    }
}

TEST(Results, DurationIsTheSameInEveryTimeZone) {
    const TimeZone away{"JST-9"};
    EXPECT_EQ(GameResultsScreenUIManager::TimeText(25 * 3'600'000), "01:00:00");
}

/// The results screen shows only achievements that the player has completed in this session. It never shows
/// achievements without a goal.
TEST(Results, ListAchievementsCompletedInSession) {
    auto achieve = [](const char* session, int64_t id, double progress) {
        return records::ScoreAchieve{session, id, true, progress};
    };
    ScoreGame score{.gameId = 5, .methodId = 7};
    score.gameScoreLst = {{.sessionId = "old", .scoreAchieveList = {achieve("old", 1, 150), achieve("old", 2, 1)}},
                          {.sessionId = "new",
                           .scoreAchieveList = {achieve("new", 1, 320), achieve("new", 2, 1), achieve("new", 3, 9),
                                                achieve("new", 4, 9)}}};
    std::vector<records::AchieveDesc> descs(3);
    for (uint32_t i = 0; i < 3; ++i)
        descs[i] = {
            .id = i + 1, .nameId = "name" + std::to_string(i + 1), .points = 100, .progressMax = i < 2 ? 100 : 0};
    descs[1].progressMax = 1;
    records::AchieveSeen seen;
    seen.SetSeen(7, 5, 1);
    const auto rows = FindAndMarkNewAchievements(score, "new", descs, seen);
    ASSERT_EQ(rows.size(), 1u);
    EXPECT_EQ(rows[0].nameId, "name1");
    EXPECT_FALSE(seen.IsSeen(7, 5, 1));

    score.gameScoreLst.push_back({.sessionId = "next", .scoreAchieveList = {{"next", 1, false, 330}}});
    EXPECT_EQ(FindReachedAchievements(score.gameScoreLst).size(), 4u)
        << "later partial progress must not remove a completed achievement";
}

} // namespace ui::training
