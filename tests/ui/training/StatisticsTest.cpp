#include "ProgressFixture.h"

#include "backend/NetworkModel.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/data/RealtimeDatabaseManager.h"
#include "engine/core/DateTime.h"
#include "engine/core/Json.h"
#include "startup/SessionStore.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/training/statistics/StatisticScreenUIManager.h"

#include <random>

namespace ui::training {

namespace {

struct StatisticsTest : ProgressTest {
    static StatisticScreenUIManager& Ui() { return *engine::World::Get().Find<StatisticScreenUIManager>(); }

    /// Compares the visible texts of the selected session with the stored data.
    void ExpectSelected(int index) const {
        auto session = stored.at(size_t(index));
        SCOPED_TRACE(session.id);
        EXPECT_EQ(TextAt("greenNumber"), std::to_string(session.scoreGreen()) + "%");
        EXPECT_EQ(TextAt("orangeNumber"), std::to_string(session.scoreOrange()) + "%");
        EXPECT_EQ(TextAt("redNumber"), std::to_string(session.scoreRed()) + "%");
        EXPECT_EQ(TextAt("points"), std::to_string(score.gameScoreLst.at(size_t(index)).statPoints));
        EXPECT_EQ(TextAt("began"), engine::DateTime(session.timeSessionStart).Format("HH:mm"));
        EXPECT_EQ(TextAt("lasted"), engine::DateTime::FromUnixMs(session.timeSession()).Format("HH:mm:ss"));
        EXPECT_EQ(TextAt("session/name"), session.gameId == 1 ? "Gliding light" : "Session");
    }
    /// Returns the CPU time of this thread.
    static double OwnMilliseconds() {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
    }
    static int BarsShown() {
        int count = 0;
        for (auto* bar : Ui().GetObject().GetAllInSubtree<RowElement>())
            count += bar->GetObject().IsActive();
        return count;
    }
};

} // namespace

TEST_F(StatisticsTest, ShowStoredSessions) {
    SignIn();
    OpenStatistics();
    EXPECT_TRUE(ShowsAt("empty"));
    Take("Statistics-none");
    GoTo({"AppBack"});

    Train(1);
    auto other = stored[0];
    other.id = "of another method";
    other.methodId = 2;
    cloud::RealtimeDatabaseManager::Instance().WriteStatisticItem(other);
    OpenStatistics();
    ExpectSelected(0);
    EXPECT_EQ(BarsShown(), 1);
    EXPECT_FALSE(ShowsAt("empty"));
    EXPECT_FALSE(ShowsAt("steps"));
    Take("Statistics-one");
    GoTo({"AppBack"});

    Train(12);
    OpenStatistics();
    EXPECT_EQ(BarsShown(), 9);
    ExpectSelected(11);
    EXPECT_EQ(SeenAt("trend"), R"(You’re making progress
48%
In the light: 48% in your last 6 sessions, 25% in the 6 before.)");
    EXPECT_EQ(SeenAt("bars"), "19 Dec | 20 Dec | 21 Dec | 22 Dec | 23 Dec | 24 Dec") << "each day must have one label";
    EXPECT_EQ(SeenAt("scroll/session"), R"(24 Dec 2026
<icon-right> | <icon-right> | <icon-right> | <icon-right> | <icon-right> | <icon-right>
Gliding light
In the light | 58%
Nearly there | 25%
Outside | 17%
19:16 | 00:08:00 | 233
started at | duration | points for time)");
    Tap("next");
    ExpectSelected(0);
    Tap("previous");
    ExpectSelected(11);
    Tap("bar1/session");
    ExpectSelected(3);
    Tap("previous");
    ExpectSelected(2);
    Drag("bar3/session", -400);
    ExpectSelected(3);
    Tap("bar1/session");
    ExpectSelected(3);
    Drag("bar3/session", 400);
    Tap("bar1/session");
    ExpectSelected(0);
    Ui().NextRow();
    SetPhone("Russian", {1080, 2340}, 90);
    EXPECT_EQ(TextAt("session/name"), "Лёгкий полёт") << "the name must change with the language";
    Take("Statistics-russian");
}

/// NextDate() and PreviousDate() select the first session of the next or previous day. They wrap around at both ends
/// of the list.
TEST_F(StatisticsTest, SelectTheFirstSessionOfTheNextOrPreviousDay) {
    SignIn();
    Train(12);
    OpenStatistics();
    auto day = [&](int index) { return stored[size_t(index)].timeSessionStart / engine::DateTime::ticksPerDay; };
    auto isFirst = [&](int index) { return index == 0 || day(index - 1) != day(index); };
    int current = 11;
    auto select = [&](int index) {
        for (; current != index; current = (current + 1) % 12)
            Ui().NextRow();
    };
    for (int from = 0; from < 12; ++from) {
        int next = from + 1;
        while (next < 12 && !isFirst(next))
            ++next;
        int previous = from;
        while (!isFirst(previous))
            --previous;
        previous = (previous + 11) % 12;
        while (!isFirst(previous))
            --previous;
        select(from);
        Ui().NextDate();
        ExpectSelected(current = next % 12);
        select(from);
        Ui().PreviousDate();
        ExpectSelected(current = previous);
    }
}

/// Charts are disabled: the screen loads the charts of the selected session, but never shows them. It reserves space
/// with spinners while the charts load, and then removes this space.
TEST_F(StatisticsTest, ReserveSpaceWhileChartsLoad) {
    SignIn();
    Train(3);
    auto& database = cloud::RealtimeDatabaseManager::Instance();
    stored[1].chartId = "gone";
    stored[2].chartId = "main";
    stored[2].additionalChartId = "additional";
    for (auto& session : stored)
        database.WriteStatisticItem(session);
    for (const char* id : {"main", "additional"})
        startup::SessionStore().WriteStatisticChartItem({id, {.time = {0, 1000}, .data = {1, 2}}});
    std::set<std::string> read;
    const engine::Callback<const records::StatisticChart&> onRead([&](auto& chart) { read.insert(chart.id); });
    database.ReadStatisticChartItemOnCompleted.Add(onRead);
    RunFrames(60);
    OpenStatistics();
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("details/scroll/charts"); }));
    database.ResetCache();
    const auto services = backend::Backend::Get();
    backend::Backend::Use(
        backend::WithNetworkModel(services, [](const std::string&) { return backend::NetworkConditions{.delay = 3}; }));
    for (int session : {1, 2}) {
        Ui().OnRowTap(session);
        RunFrames(60);
        EXPECT_TRUE(ShowsAt("details/scroll/charts/main/wait"));
        EXPECT_EQ(ShowsAt("details/scroll/charts/additional"), session == 2);
        Take("Statistics-loads-charts");
        EXPECT_TRUE(WaitUntil([] { return !ShowsAt("details/scroll/charts"); }));
        ExpectSelected(session);
    }
    EXPECT_EQ(read, (std::set<std::string>{"main", "additional"}));
    database.ReadStatisticChartItemOnCompleted.Remove(onRead);
    backend::Backend::Use(services);
}

TEST(StatisticsBar, EnlargesSmallPercentages) {
    for (auto [green, fill] : {std::pair(0.f, 0.1f), {3, 0.235f}, {5, 0.325f}, {25, 0.55f}, {40, 0.658f}, {100, 1}})
        EXPECT_NEAR(RowElement::BarHeightOf(green), fill, 0.0001f) << green;
}

/// If the reply is slow, a message appears, and the sessions are shown when they arrive. If reading fails, an error is
/// shown.
TEST_F(StatisticsTest, HandleSlowAndFailedReplies) {
    SignIn();
    Train(3);
    OpenStatistics();
    ExpectSelected(2);
    GoTo({"AppBack"});
    cloud::RealtimeDatabaseManager::Instance().ResetCache();
    const auto services = backend::Backend::Get();
    const double answer = engine::Clock::Get().Time() + 17;
    backend::Backend::Use(backend::WithNetworkModel(services, [answer](const std::string&) {
        return backend::NetworkConditions{.delay = std::max(answer - engine::Clock::Get().Time(), 0.0)};
    }));
    GoTo({"MDS_StatisticButtonPressed"});
    RunFrames(16 * 60);
    EXPECT_EQ(TextAt("ToastDialog/edge/slide/message/text"), "No connection. Waiting for the network…");
    EXPECT_TRUE(ShowsAt("busy"));
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("busy"); }));
    ExpectSelected(2);
    GoTo({"AppBack"});

    cloud::RealtimeDatabaseManager::Instance().ResetCache();
    backend::Backend::Use(backend::WithNetworkModel(services, [](const std::string&) {
        return backend::NetworkConditions{.error = {backend::ErrorCode::StorageFailed, "the disk is damaged"}};
    }));
    OpenStatistics();
    EXPECT_EQ(TextAt("empty/text"), "Your data could not be loaded");
    Take("Statistics-unread");
    GoTo({"AppBack"});
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("records/steps/busy"); }));
    EXPECT_EQ(SeenAt("records"), R"(YOUR PROGRESS
Your data could not be loaded
– | – | –
Sessions | Total time | Best result, %)")
        << "unknown values must not be shown as 0";
    At("MethodsDetailsScreen/page").Get<widgets::ScrollView>()->MoveRelative(9999);
    Take("Method-unread");
    GoTo({"MDS_SelectButtonPressed", "GStart_AchivementButtonClick"});
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("busy"); }));
    EXPECT_FALSE(ShowsAt("list/1/progress")) << "unknown progress must not be shown as 0";
    EXPECT_EQ(TextAt("ToastDialog/edge/slide/message/text"), "Your data could not be loaded");
    Take("Achievements-unread");

    bool isAnswered = false;
    startup::SessionStore store;
    store.ReadScoreGameList([&](const auto&) { isAnswered = true; });
    EXPECT_TRUE(WaitUntil([&] { return isAnswered; })) << "the end of a session waits for this callback";
    backend::Backend::Use(services);
}

/// The user copies the data folder from another computer while the application is open, and then plays again.
TEST_F(StatisticsTest, NextGameKeepsSessionsFromAnotherComputer) {
    SignIn();
    Train(1);
    auto& database = cloud::RealtimeDatabaseManager::Instance();
    database.ReadScoreGameList();
    ASSERT_TRUE(WaitUntil([&] { return database.ScoreGameCacheLoaded(); }));
    score.gameScoreLst.push_back({.sessionId = "from another computer"});
    const auto services = backend::Backend::Get();
    services.records->Write(cloud::AuthManager::Instance()->UserId() + "/ScoreGame/" + score.id,
                            [&] { return engine::ToJson(score); }, {});
    startup::SessionStore store;
    const auto countSessions = [&] {
        std::optional<size_t> count;
        store.ReadScoreGameList([&](const auto& scores) { count = scores ? scores->at(0).gameScoreLst.size() : 0; });
        EXPECT_TRUE(WaitUntil([&] { return count.has_value(); }));
        return count;
    };
    EXPECT_EQ(countSessions(), 2) << "the next game would overwrite the other computer's session";

    backend::Backend::Use(backend::WithNetworkModel(services, [](const std::string&) {
        return backend::NetworkConditions{.error = {backend::ErrorCode::StorageFailed, "the database is locked"}};
    }));
    EXPECT_EQ(countSessions(), 2) << "without cached scores, the next game's points would be lost";
    backend::Backend::Use(services);
}

TEST_F(StatisticsTest, DescribeTrend) {
    SignIn();
    GoTo({"MDS_StatisticButtonPressed"});
    auto sentence = [](std::initializer_list<int> greens) {
        engine::World::Get().Find<TrainingTrend>(true)->Show(greens);
        return TextAt("sentence") + " " + TextAt("average");
    };
    EXPECT_EQ(sentence({20, 30, 40}), "You have begun 30%");
    EXPECT_EQ(sentence({20, 20, 20, 30, 30, 30}), "You’re making progress 30%");
    EXPECT_EQ(TextAt("comparison"), "In the light: 30% in your last 3 sessions, 20% in the 3 before.");
    EXPECT_EQ(sentence({40, 40, 40, 42, 42, 42}), "Your results are steady 42%")
        << "a change of 2% is too small to count as progress";
    EXPECT_EQ(sentence({70, 70, 70, 70, 70, 70}), "Your results are steady 70%");
    EXPECT_EQ(sentence({20, 60, 40, 70, 30, 80}), "Your results still vary 60%")
        << "the difference may be due to chance";
    EXPECT_EQ(sentence({0, 50, 50, 50, 50, 50, 40, 40, 40, 40, 40}), "A harder stretch 40%");
    EXPECT_EQ(sentence({64, 89, 93, 55, 88, 100, 99, 100, 100, 100}), "You’re making progress 100%")
        << "the user has found out what helps";
    EXPECT_EQ(sentence({100, 100, 100, 100, 100, 100, 100, 100, 100, 40}), "Your results still vary 88%")
        << "one spoilt session isn't a trend";
    std::vector<int> months(42, 60);
    std::fill_n(months.begin(), 14, 40);
    engine::World::Get().Find<TrainingTrend>(true)->Show(months);
    EXPECT_EQ(TextAt("comparison"),
              "In the light: 60% in your last 14 sessions, 60% in the 14 before, 40% in your first 14.");
}

/// Simulates a hundred users with daily sessions for six weeks, and checks the trend after each session. Random good
/// and bad days must not show a trend, but real progress must.
TEST_F(StatisticsTest, DistinguishProgressFromChance) {
    SignIn();
    GoTo({"MDS_StatisticButtonPressed"});
    auto& trend = *engine::World::Get().Find<TrainingTrend>(true);
    const auto& sentence = *At("sentence").Get<widgets::Label>();
    std::mt19937 random(1);
    std::normal_distribution<double> day(0, 8);
    for (const double progress : {0., 30., -30.}) {
        constexpr int people = 100, sessions = 42;
        /// Maps each trend's text key to the fraction of sessions after which the screen showed this trend.
        std::map<std::string, double> frequency;
        for (int person = 0; person < people; ++person) {
            std::vector<int> greens;
            for (int i = 0; i < sessions; ++i) {
                greens.push_back(int(std::lround(50 + progress * (double(i) / sessions - 0.5) + day(random))));
                trend.Show(greens);
                frequency[sentence.TextKey()] += 1. / (people * sessions);
            }
        }
        const double up = frequency["title_stat_trend_up"], down = frequency["title_stat_trend_down"];
        EXPECT_LT(progress > 0 ? down : up, progress == 0 ? 0.02 : 0.001) << progress;
        EXPECT_LT(progress < 0 ? up : down, progress == 0 ? 0.02 : 0.001) << progress;
        EXPECT_GE(progress > 0 ? up : down, progress == 0 ? 0 : 0.25) << progress;
    }
}

/// With a thousand sessions, opening the screen and selecting another session must take less than 50 ms per frame.
TEST_F(StatisticsTest, StayFastWithThousandSessions) {
    SignIn();
    Train(1000);
    OpenStatistics();
    ExpectSelected(999);
    GoTo({"AppBack"});
    double slowest = 0;
    auto frame = [&](const std::function<void()>& action) {
        const double start = OwnMilliseconds();
        action();
        engine::Clock::Get().Advance(1.0 / 60);
        engine::Clock::Get().BeginFrame();
        engine::World::Get().RunFrame();
        slowest = std::max(slowest, OwnMilliseconds() - start);
    };
    frame([] { shell::BiofeedbackUISignals::Find("MDS_StatisticButtonPressed")->Raise(); });
    for (int i = 0; i < 40; ++i)
        frame([] {});
    const double opening = std::exchange(slowest, 0);
    for (int i = 0; i < 100; ++i)
        frame([i] { i % 3 ? Ui().PreviousRow() : Ui().PreviousDate(); });
    std::cout << "opening " << opening << " ms, step " << slowest << " ms\n";
    EXPECT_LT(std::max(opening, slowest), 50) << "milliseconds, on a machine that may be busy";
    Take("Statistics-thousand");
}

} // namespace ui::training
