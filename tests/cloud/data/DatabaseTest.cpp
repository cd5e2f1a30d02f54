#include "cloud/auth/AuthFixture.h"
#include "cloud/data/RealtimeDatabaseLoadSequense.h"
#include "cloud/data/RealtimeDatabaseManager.h"

using cloud::RealtimeDatabaseManager;

namespace {

/// Records the events of the database manager in `events`. No user is signed in until SignIn() is called.
class DatabaseTest : public AuthFixture {
protected:
    DatabaseTest() {
        Manager().InitialSignIn(); // connects to the backend, where no user is signed in yet
        auto& database = Database();
        database.ReadStatisticListOnCompleted.Add(
            {this, [this](const std::vector<records::Statistic>& list) { AddEvent("statistics", list); }});
        database.ReadStatisticListOnFaulted.Add(Tell("no statistics"));
        database.ReadScoreGameListOnCompleted.Add(
            {this, [this](const std::vector<records::ScoreGame>& list) { AddEvent("scores", list); }});
        database.WriteStatisticOnFaulted.Add(Tell("not written"));
        database.ReloadToCacheOnCompleted.Add(Tell("reloaded"));
        database.ReloadToCacheOnFaulted.Add(Tell("not reloaded"));
    }
    ~DatabaseTest() override {
        EndLifetime(); // prevents a list that is still loading from adding to `events`
        Database().Shutdown();
    }

    static RealtimeDatabaseManager& Database() { return RealtimeDatabaseManager::Instance(); }

    void SignIn(const std::string& email) {
        toasts.clear();
        Register("Ann", email, "correct horse battery");
        ConfirmNewestMail();
        Manager().SignIn(AuthType::EMAIL, email, "correct horse battery");
        ASSERT_TRUE(WaitUntil([] { return Manager().signedIn(); }));
        Run(30);
        events.clear();
    }

    engine::Callback<> Tell(const std::string& what) {
        return {this, [this, what] { events.push_back(what); }};
    }
    template <class T>
    void AddEvent(std::string what, const std::vector<T>& list) {
        for (auto& item : list)
            what += " " + item.id;
        events.push_back(what);
    }
    void ExpectEvents(const Lines& expected) {
        WaitUntil([&] { return events.size() >= expected.size(); });
        Run(10);
        EXPECT_EQ(std::exchange(events, {}), expected);
    }

    Lines events;
};

TEST_F(DatabaseTest, ListIsCachedUntilTheNextWrite) {
    ASSERT_NO_FATAL_FAILURE(SignIn("ann@example.org"));
    Database().WriteStatisticItem({.id = "b"});
    Database().WriteStatisticItem({.id = "a"});
    Database().ReadStatisticList();
    ExpectEvents({"statistics a b"});

    engine::LogCapture log;
    Database().ReadStatisticList();
    EXPECT_EQ(std::exchange(events, {}), Lines{"statistics a b"}) << "a cached list must be returned at once";
    EXPECT_TRUE(log.Contains("[ReadStatisticList] Statistic already updated, load from cache"));

    Database().ReadStatisticList();
    Database().WriteStatisticItem({.id = "c"});
    events.clear();
    Database().ReadStatisticList();
    ExpectEvents({"statistics a b c"});
}

TEST_F(DatabaseTest, ListRequestedBeforeAWriteIsNotCached) {
    ASSERT_NO_FATAL_FAILURE(SignIn("ann@example.org"));
    Database().ReadStatisticList();
    Database().WriteStatisticItem({.id = "a"});
    ExpectEvents({"statistics"});
    EXPECT_FALSE(Database().StatisticCacheLoaded());
    Database().ReadStatisticList();
    ExpectEvents({"statistics a"});
}

TEST_F(DatabaseTest, DamagedRecordIsSkipped) {
    ASSERT_NO_FATAL_FAILURE(SignIn("ann@example.org"));
    Database().WriteStatisticItem({.id = "good"});
    auto path = Manager().UserId() + "/Statistics/bad";
    backend::Backend::Get().records->Write(path, [] { return R"({"id": 7})"; }, {});
    Database().ReadStatisticList();
    ExpectEvents({"statistics good"});
}

/// If two instances of the application use the same account, each may create a record of the same game. Reading merges
/// these records. The next write stores the merged record in place of the first one.
TEST_F(DatabaseTest, MergesRecordsOfTheSameGame) {
    ASSERT_NO_FATAL_FAILURE(SignIn("ann@example.org"));
    std::vector<records::ScoreGame> scores;
    const engine::Callback<const std::vector<records::ScoreGame>&> take([&](auto& list) { scores = list; });
    Database().ReadScoreGameListOnCompleted.Add(take);
    const auto read = [&] {
        scores.clear();
        Database().ReadScoreGameList();
        EXPECT_TRUE(WaitUntil([&] { return !scores.empty(); }));
    };
    Database().WriteScoreGameItem({"a", "", 1, 7, {{"monday"}, {"friday"}}, 2, 40, 600, 10, 100});
    Database().WriteScoreGameItem({"b", "", 1, 7, {{"sunday"}}, 1, 60, 300, 5, 50});
    Database().WriteScoreGameItem({"c", "", 2, 7, {{"tuesday"}}, 1, 90, 300, 5, 50});
    for (int trainings = 3; trainings < 6; ++trainings) {
        read();
        ASSERT_EQ(scores.size(), 2u);
        auto& score = scores[0];
        EXPECT_EQ(score.id, "a");
        EXPECT_EQ(score.gameScoreLst.size(), size_t(trainings));
        EXPECT_EQ(score.gameCount, trainings);
        EXPECT_EQ(score.bestScore, 60);
        EXPECT_EQ(score.gameTime, 300 * trainings);
        EXPECT_EQ(score.userPointsCommon, 5 * trainings);
        EXPECT_EQ(score.statPointsCommon, 50 * trainings);
        score.gameScoreLst.push_back({std::to_string(trainings)});
        Database().WriteScoreGameItem({"a", "", 1, 7, score.gameScoreLst, trainings + 1, 60, score.gameTime + 300,
                                       score.userPointsCommon + 5, score.statPointsCommon + 50});
    }
    Database().ReadScoreGameListOnCompleted.Remove(take);
}

TEST_F(DatabaseTest, UsersGetOnlyTheirOwnRecords) {
    ASSERT_NO_FATAL_FAILURE(SignIn("ann@example.org"));
    Database().WriteStatisticItem({.id = "anns"});
    Database().ReadStatisticList();
    ExpectEvents({"statistics anns"});
    Database().ResetCache();
    Database().ReadStatisticList(); // still pending when Ann signs out
    Manager().SignOut();
    Database().ResetCache();
    ExpectEvents({"no statistics"});

    Database().WriteStatisticItem({.id = "nobodys"});
    ExpectEvents({"not written"});
    ASSERT_NO_FATAL_FAILURE(SignIn("bob@example.org"));
    Database().ResetCache();
    Database().ReadStatisticList();
    ExpectEvents({"statistics"});
}

/// The application quits while a list is still loading. The sanitisers report any access to objects that were already
/// destroyed.
TEST_F(DatabaseTest, QuittingWhileAListLoadsDoesNotCrash) {
    ASSERT_NO_FATAL_FAILURE(SignIn("ann@example.org"));
    for (int i = 0; i < 300; ++i)
        Database().WriteStatisticItem({.id = std::to_string(i)});
    Database().WriteScoreGameItem({"a", "", 1, 7, std::vector<records::ScoreSession>(3000)});
    Database().ReloadToCache();
}

TEST_F(DatabaseTest, ReloadReportsItsEndOnceEvenIfRequestedTwice) {
    Database().ReloadToCache();
    EXPECT_EQ(std::exchange(events, {}), (Lines{"statistics", "reloaded", "scores"}))
        << "if no user is signed in, the reload must end at once";

    ASSERT_NO_FATAL_FAILURE(SignIn("ann@example.org"));
    Database().ReloadToCache();
    Database().ReloadToCache();
    WaitUntil([&] { return events.size() >= 5; });
    Run(10);
    EXPECT_EQ(std::ranges::count(events, "reloaded"), 1);

    events.clear();
    network = [](const std::string&) {
        return backend::NetworkConditions{0, {backend::ErrorCode::Offline, "no network"}};
    };
    Database().ReloadToCache();
    ExpectEvents({"no statistics", "not reloaded"});
}

TEST_F(DatabaseTest, LoadSequenceReadsTheRecordsOfEachGivenId) {
    ASSERT_NO_FATAL_FAILURE(SignIn("ann@example.org"));
    for (const char* id : {"1", "2", "3"})
        Database().WriteStatisticItem({.id = id});
    const auto load = [this](const std::vector<records::Methodology>& methods, const Lines& expected) {
        cloud::RealtimeDatabaseLoadSequense<records::Statistic> loader;
        loader.OnReadDataOnCompleted.Add(
            {this, [this](const std::vector<records::Statistic>& list) { AddEvent("found", list); }});
        loader.OnReadDataOnFaulted.Add(Tell("fault"));
        loader.Start(Manager().UserId() + "/Statistics", "id", methods);
        ExpectEvents(expected);
    };
    load({{.id = 3}, {.id = 7}, {.id = 1}}, {"found 3 1"});
    load({}, {"found"});

    network = [asked = 0](const std::string&) mutable { // only the first two queries succeed
        return ++asked > 2 ? backend::NetworkConditions{0, {backend::ErrorCode::Offline, "no network"}}
                           : backend::NetworkConditions{};
    };
    load({{.id = 1}, {.id = 2}, {.id = 3}}, {"fault"});
}

} // namespace
