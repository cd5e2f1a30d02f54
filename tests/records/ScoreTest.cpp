#include "records/AchieveState.h"
#include "records/Statistic.h"

#include <gtest/gtest.h>

using namespace records;

TEST(Statistic, ScoresArePercentagesOfTheSessionTime) {
    struct Case {
        int64_t session, green, orange;
        int scoreGreen, scoreOrange, scoreRed;
    };
    for (const Case& each : {Case{60'000, 45'000, 10'000, 75, 17, 8}, Case{1'000, 505, 495, 51, 50, -1}}) {
        Statistic statistic;
        statistic.channelList = {{.id = "old", .timeSession = 1},
                                 {.timeSession = each.session, .timeGreen = each.green, .timeOrange = each.orange}};
        EXPECT_EQ(statistic.scoreGreen(), each.scoreGreen);
        EXPECT_EQ(statistic.scoreOrange(), each.scoreOrange);
        EXPECT_EQ(statistic.scoreRed(), each.scoreRed);
    }
}

TEST(AchieveState, ProgressNeverFallsAndStopsAtMaxCount) {
    AchieveState limited{.Progress = 10, .MaxCount = 3, .ProgressMax = 5};
    limited.AddProgress(1);
    EXPECT_EQ(limited.Progress, 11);
    limited.AddProgress(7);
    EXPECT_EQ(limited.Progress, 15);
    EXPECT_TRUE(limited.isUpdated());
    limited.Updated = false;
    limited.AddProgress(1);
    limited.SetProgress(3);
    EXPECT_FALSE(limited.isUpdated());

    AchieveState open{.ProgressMax = 5};
    open.AddProgress(7);
    open.SetProgress(2);
    EXPECT_EQ(open.Progress, 7) << "the progress never falls";
    open.SetProgress(8);
    EXPECT_EQ(open.Progress, 8);
}
