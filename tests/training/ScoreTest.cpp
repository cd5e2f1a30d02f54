#include "training/ScoreRules.h"
#include "training/ValueByTimeSessionBuffer.h"

#include "engine/core/DateTime.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "SessionFixture.h"

namespace training {

using records::AchieveDesc;
using records::AchieveParam;
using records::AchieveType;

static AchieveDesc GameAchievement(int id, int progressMax, int maxCount, bool singleSession = false) {
    AchieveDesc desc;
    desc.id = uint32_t(id);
    desc.achieveType = AchieveType::GAME;
    desc.points = 10;
    desc.progressMax = progressMax;
    desc.maxCount = maxCount;
    desc.singleSession = singleSession;
    return desc;
}

static AchieveDesc GreenMinute(int progressMax) {
    auto desc = GameAchievement(1, progressMax, 0);
    desc.achieveType = AchieveType::METHOD;
    AchieveParam param;
    param.time = 20000;
    param.timeType = records::AchieveTimeType::SUM;
    param.progressAddend = 1;
    param.progressType = records::ProgressType::ADD_PROGRESS;
    desc.achiveParams = {param};
    return desc;
}

static records::ScoreGame Stored(int achieveId, double progress) {
    records::ScoreGame score;
    score.id = "stored";
    score.methodId = 1;
    score.gameScoreLst = {{"old", 0, 0, {{"old", achieveId, false, progress}}}};
    return score;
}

TEST(ScoreRules, CalculatePointsAndLimitProgress) {
    EXPECT_EQ(CalcPoints(0, 0, 10, 2), 20);
    EXPECT_EQ(CalcPoints(7, 3, 10, 1), 10);
    EXPECT_EQ(CalcPoints(7, 3, 10, 0), 20);
    EXPECT_EQ(CalcPoints(-1, 3, 10, 0), 0);
    EXPECT_EQ(FloorProgress(7, 2, 3), 6);
    EXPECT_EQ(FloorProgress(5, 2, 3), 5);
    EXPECT_EQ(FloorProgress(5, 2, 0), 5);

    auto points = [](int64_t green, int64_t orange, int64_t red) {
        records::Statistic statistic;
        statistic.timeGreen() = green;
        statistic.timeOrange() = orange;
        statistic.timeRed() = red;
        return CalcStatPoints(statistic);
    };
    EXPECT_EQ(points(90000, 60000, 30000), 23);
    EXPECT_EQ(points(0, 0, 30000), 1);
    EXPECT_EQ(points(0, 0, 29999), 0);
}

/// Checks that the shipped achievements count what their descriptions say.
TEST(ScoreRules, ShippedAchievementsCountTimeInTheGreenZone) {
    const auto catalogue = engine::ParseJson<records::AchieveDescArray>(
        engine::ReadText(SOURCE_FOLDER "/content/BuildInContent/achieve.json"));
    struct Case {
        int64_t green, longest;
        std::map<std::string, double> progress;
    };
    for (auto& [green, longest, progress] :
         {Case{29'000, 29'000, {{"achieve_summit", 29}}},
          Case{59'000, 30'000, {{"achieve_one_breath", 1}, {"achieve_summit", 59}}},
          Case{60'000, 20'000, {{"achieve_first_light", 1}, {"achieve_summit", 60}, {"achieve_forest", 1}}}}) {
        records::Statistic session;
        session.timeGreen() = green;
        session.timeGreenMax() = longest;
        session.timeRed() = session.timeRedMax() = 300'000;
        std::map<std::string, double> made;
        for (auto& desc : catalogue.achieveDescs)
            if (const double count = GetProgressMethodCurrentStat(desc, session))
                made[desc.nameId] = count;
        EXPECT_EQ(made, progress) << green;
    }
}

TEST(ValueByTimeSessionBuffer, AveragesValuesPerTenthOfASecond) {
    ValueByTimeSessionBuffer buffer(true);
    buffer.PushData(0.01, true, 1);
    buffer.PushData(0.05, true, 3);
    buffer.PushData(0.07, false, 100);
    buffer.PushData(0.12, true, 5);
    auto session = buffer.GetTimeSessionData(records::MinMaxDataType::MAX, records::YValueType::ALPHA, false, 1);
    EXPECT_EQ(session.time, (std::vector<int64_t>{0, 100}));
    EXPECT_EQ(session.data, (std::vector<double>{2, 5}));
    EXPECT_EQ(session.minMaxDataValueI, 1);
    ASSERT_EQ(buffer.GetTimeZoneSessionData().size(), 3u);
    EXPECT_EQ(buffer.GetTimeZoneSessionData()[0].TimeEnd, 50);
}

class ScoreTest : public SessionTest {
protected:
    auto& Offered() { return *framework::RuntimeAppContext::Instance().CurrentGameAchieves; }

    void PlayAndStop(double seconds, int column, bool allowed = true) {
        Play(0, seconds, column);
        provider->SaveStatisticsData();
        provider->SetGameNeedSendStat(allowed);
        provider->GameStopped();
    }
};

TEST_F(ScoreTest, SessionIsStoredOnlyIfAllowedAndLongerThan30Seconds) {
    struct Case {
        double seconds;
        bool allowed;
        size_t stored;
    };
    for (auto [seconds, allowed, stored] : {Case{30, true, 0}, Case{31, false, 0}, Case{31, true, 1}}) {
        services.statistics.clear();
        services.savedScores.clear();
        const int64_t start = engine::DateTime::LocalNow().Ticks();
        StartReady();
        PlayAndStop(seconds, 80, allowed);
        if (stored > 0) {
            EXPECT_EQ(services.statistics[0].timeSessionStart, start);
        }
        EXPECT_EQ(services.statistics.size(), stored) << seconds << allowed;
        EXPECT_EQ(provider->IsLongEnoughToStore(), seconds > 30) << "screens warn users who leave too early";
        EXPECT_EQ(services.savedScores.size(), stored);
    }
    auto& statistic = services.statistics[0];
    EXPECT_EQ(statistic.userId, "user");
    EXPECT_EQ(services.savedScores[0].userId, "user");
    EXPECT_EQ(statistic.timeGreen(), 31000) << "pending samples are included";
    EXPECT_EQ(statistic.scoreGreen(), 100);
    EXPECT_EQ(services.savedScores[0].bestScore, 100);
    EXPECT_EQ(services.savedScores[0].gameCount, 1);
    EXPECT_EQ(framework::RuntimeAppContext::Instance().CurrentStatistic->id, statistic.id);
    StartReady();
    EXPECT_FALSE(framework::RuntimeAppContext::Instance().CurrentStatistic)
        << "results of the previous session are cleared at the start";
}

/// The system may end the application at any moment, so results are stored several times during a session. Checks that
/// they still count as one session.
TEST_F(ScoreTest, RunningSessionIsStoredRepeatedlyButCountsOnce) {
    services.achievements = {GreenMinute(5), GameAchievement(150, 10, 0), GameAchievement(160, 10, 3, true)};
    auto before = Stored(150, 8);
    before.gameCount = 1;
    before.gameTime = 50000;
    before.statPointsCommon = 7;
    before.userPointsCommon = 100;
    auto ofAnotherGame = before;
    ofAnotherGame.id = "of another game";
    ofAnotherGame.gameId += 1;
    services.scores = std::vector{ofAnotherGame, before};
    StartReady();
    Play(0, 29, 80);
    provider->SaveInterimResults();
    EXPECT_TRUE(services.statistics.empty()) << "sessions of less than 30 seconds aren't stored";

    auto expectStored = [&](int64_t time, double points) {
        ASSERT_EQ(services.statistics.size(), 1u);
        EXPECT_EQ(services.statistics[0].timeGreen(), time);
        ASSERT_EQ(services.savedScores.size(), 1u);
        auto& score = services.savedScores[0];
        EXPECT_EQ(score.id, "stored");
        EXPECT_EQ(score.gameCount, 2);
        EXPECT_EQ(score.gameTime, 50000 + time);
        ASSERT_EQ(score.gameScoreLst.size(), 2u);
        EXPECT_EQ(score.gameScoreLst[1].scoreAchieveList.size(), 3u);
        EXPECT_EQ(score.userPointsCommon, 100 + points);
        EXPECT_EQ(score.statPointsCommon, 7 + double(score.gameScoreLst[1].statPoints));
    };
    auto count = [&](double progress) {
        for (auto& achieve : Offered())
            achieve.AddProgress(progress);
    };
    count(10);
    Play(29, 40, 80);
    provider->SaveInterimResults();
    expectStored(40000, 20);
    EXPECT_FALSE(framework::RuntimeAppContext::Instance().CurrentStatistic) << "results are shown only after the game";
    count(5);
    Play(40, 90, 80);
    provider->SaveInterimResults();
    expectStored(90000, 30);
    provider->SaveAchieveData(std::exchange(Offered(), {}));
    provider->SetGameNeedSendStat(true);
    provider->GameStopped();
    expectStored(90000, 30);
}

TEST_F(ScoreTest, StoresAChartOnlyIfChartValuesWereRecorded) {
    services.methodology.methodTypes = {records::MethodType::EEG_NEURO_TBR};
    auto& context = framework::RuntimeAppContext::Instance();
    auto play = [&](bool pushes) {
        auto score = std::make_shared<ScoreController>(SessionServices{services, services, services});
        score->StartGame();
        score->SetStatisticChartNormalizeValues(1.5, -1);
        for (double value : {3., 1., 2.})
            if (pushes)
                score->PushStatisticChartValue(value, true, value);
        score->ProcessSaveStatistic({.timeSession = 31000});
        score->SaveSession();
    };
    play(true);
    ASSERT_EQ(services.charts.size(), 1u) << "there is no chart of the muscle activity without values";
    auto& chart = services.charts[0].chart;
    EXPECT_EQ(chart.data, (std::vector<double>{3, 1, 2}));
    EXPECT_EQ(chart.minMaxDataValueI, 1) << "the chart marks the minimum, because lower values are better";
    EXPECT_EQ(chart.yValueType, records::YValueType::TBR);
    EXPECT_EQ(chart.normalizeValue, 1.5);
    EXPECT_EQ(services.statistics[0].chartId, services.charts[0].id);
    EXPECT_EQ(services.statistics[0].additionalChartId, "");
    EXPECT_EQ(context.CurrentStatisticChart->id, services.charts[0].id);
    play(false);
    EXPECT_EQ(services.charts.size(), 1u);
    EXPECT_EQ(services.statistics[1].chartId, "");
    EXPECT_FALSE(context.CurrentStatisticChart);
}

TEST_F(ScoreTest, MethodAchievementIsCompletedByProgressOfSeveralSessions) {
    services.achievements = {GreenMinute(5)};
    for (double before : {3., 4.}) {
        services.scores = std::vector{Stored(1, before)};
        StartReady();
        PlayAndStop(40, 80);
        auto& session = services.savedScores.back().gameScoreLst.back();
        ASSERT_EQ(session.scoreAchieveList.size(), 1u);
        EXPECT_EQ(session.scoreAchieveList[0].progress, before + 1);
        EXPECT_EQ(session.scoreAchieveList[0].isReady, before == 4);
        EXPECT_EQ(session.userPoints, before == 4 ? 10 : 0);
    }
}

TEST_F(ScoreTest, ProgressBeforeTheStoredScoresArriveIsAddedToThem) {
    services.achievements = {GameAchievement(150, 10, 0), GameAchievement(160, 5, 3, true),
                             GameAchievement(170, 5, 2, true)};
    services.answersLater = true;
    StartReady();
    auto gameAchieves = framework::RuntimeAppContext::Instance().CurrentGameAchieves;
    ASSERT_EQ(gameAchieves->size(), 3u);
    (*gameAchieves)[0].AddProgress(4);
    auto stored = Stored(150, 8);
    stored.bestScore = 70;
    stored.gameScoreLst[0].scoreAchieveList.push_back({"old", 160, false, 12});
    stored.gameScoreLst[0].scoreAchieveList.push_back({"old", 170, false, 12});
    services.waiting(std::vector{stored});
    ASSERT_EQ(gameAchieves->size(), 2u) << "completed achievements are no longer offered";
    EXPECT_EQ((*gameAchieves)[0].Progress, 12);
    EXPECT_EQ((*gameAchieves)[1].Progress, 0) << "single-session achievements start at 0";

    provider->SaveAchieveData(*gameAchieves);
    PlayAndStop(40, 10);
    auto& saved = services.savedScores.back().gameScoreLst.back();
    ASSERT_EQ(saved.scoreAchieveList.size(), 1u);
    EXPECT_TRUE(saved.scoreAchieveList[0].isReady);
    EXPECT_EQ(saved.scoreAchieveList[0].progress, 12);
    EXPECT_EQ(services.savedScores.back().bestScore, 70);
}

TEST_F(ScoreTest, SingleSessionAchievementsCanBeEarnedAgain) {
    services.achievements = {GameAchievement(150, 100, 3, true)};
    services.scores = std::vector<records::ScoreGame>{};
    struct Case {
        double counted, stored, points;
    };
    for (auto [counted, stored, points] :
         {Case{130, 100, 10}, Case{60, 160, 0}, Case{30, 130, 0}, Case{100, 200, 10}, Case{250, 300, 10}}) {
        StartReady();
        ASSERT_EQ(Offered().size(), 1u);
        Offered()[0].AddProgress(counted);
        provider->SaveAchieveData(Offered());
        PlayAndStop(40, 10);
        services.scores = std::vector{services.savedScores.back()};
        auto& session = services.savedScores.back().gameScoreLst.back();
        EXPECT_EQ(session.scoreAchieveList[0].progress, stored);
        EXPECT_EQ(session.scoreAchieveList[0].isReady, points > 0) << counted;
        EXPECT_EQ(session.userPoints, points) << counted;
    }
    StartReady();
    EXPECT_TRUE(Offered().empty()) << "the achievement can be completed three times at most";
}

TEST_F(ScoreTest, ResultsAreAddedWhenStoredScoresArriveAfterTheGame) {
    services.achievements = {GameAchievement(150, 10, 0), GreenMinute(5)};
    services.answersLater = true;
    StartReady();
    Offered()[0].AddProgress(4);
    provider->SaveAchieveData(Offered());
    Offered().clear();
    PlayAndStop(40, 80);
    EXPECT_EQ(services.statistics.size(), 1u);
    EXPECT_TRUE(services.savedScores.empty());
    services.waiting(std::vector{Stored(150, 8)});
    ASSERT_EQ(services.savedScores.size(), 1u);
    EXPECT_EQ(services.savedScores[0].gameCount, 1);
    auto& achieves = services.savedScores[0].gameScoreLst.back().scoreAchieveList;
    ASSERT_EQ(achieves.size(), 2u);
    EXPECT_EQ(achieves[0].progress, 1);
    EXPECT_EQ(achieves[1].progress, 12);
    EXPECT_TRUE(achieves[1].isReady);
    EXPECT_TRUE(Offered().empty()) << "the achievements aren't offered again after the game";
}

TEST_F(ScoreTest, ResultsAreAddedWhenScoresAreReadOnTheSecondAttempt) {
    services.scores = std::nullopt;
    StartReady();
    services.scores = std::vector{Stored(1, 0)};
    PlayAndStop(40, 80);
    ASSERT_EQ(services.savedScores.size(), 1u);
    EXPECT_EQ(services.savedScores[0].id, "stored");
    EXPECT_EQ(services.savedScores[0].gameCount, 1);
}

TEST_F(ScoreTest, StatisticsAreStoredEvenIfScoresCannotBeRead) {
    services.scores = std::nullopt;
    StartReady();
    PlayAndStop(40, 80);
    EXPECT_EQ(services.statistics.size(), 1u);
    EXPECT_TRUE(services.savedScores.empty());
}

} // namespace training
