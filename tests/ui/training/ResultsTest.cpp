#include "ProgressFixture.h"

#include "backend/NetworkModel.h"
#include "cloud/data/RealtimeDatabaseManager.h"
#include "engine/core/FullDisk.h"
#include "engine/sound/AudioSource.h"
#include "ui/training/results/GameResultsScreenUIManager.h"

namespace ui::training {

struct ResultsTest : ProgressTest {
    static constexpr const char* message = "ToastDialog/edge/slide/message/text";

    /// Tries to store a session, and waits until this has failed.
    static void FailToStoreSession() {
        bool failed = false;
        auto& database = cloud::RealtimeDatabaseManager::Instance();
        const engine::Callback<> onFailure([&] { failed = true; });
        database.WriteStatisticOnFaulted.Add(onFailure);
        database.WriteStatisticItem({.id = "session"});
        EXPECT_TRUE(WaitUntil([&] { return failed; }));
        database.WriteStatisticOnFaulted.Remove(onFailure);
    }
    /// The disk is full while the session is stored, but has space again for the score.
    static void StoreOnlyScore() {
        {
            const FullDisk fullDisk;
            FailToStoreSession();
        }
        cloud::RealtimeDatabaseManager::Instance().WriteScoreGameItem({.id = "score"});
    }
    static bool WarnsAboutFullDisk() {
        return ShowsAt(message) &&
               TextAt(message) ==
                   "Your data could not be saved. Is the disk full, disconnected or in use by another program?";
    }
};

/// After a session that is too short for results, the start screen must open, without the results sound.
TEST_F(ResultsTest, ShortSessionReturnsToStartScreen) {
    SignIn();
    framework::RuntimeAppContext::Instance().IsLoadFromGame = true;
    Start();
    EXPECT_EQ(Current(), shell::EUIScreens::GameStartScreen);
    ExpectOnlyCurrentShows();
    bool isCelebrated = false;
    for (int i = 0; i < 120; ++i) {
        RunFrames(1);
        for (auto* sound : engine::World::Get().FindAll<engine::AudioSource>())
            isCelebrated |= sound->IsPlaying();
    }
    EXPECT_FALSE(isCelebrated);
}

/// Saving a session fails before the results screen opens, and again while the screen is visible. An error message must
/// appear both times, although the session's score is saved.
TEST_F(ResultsTest, FailedSaveShowsError) {
    SignIn();
    StoreOnlyScore();
    StartAfterGame();
    EXPECT_TRUE(WaitUntil(WarnsAboutFullDisk));
    EXPECT_TRUE(WaitUntil([&] { return !ShowsAt(message); }));

    StoreOnlyScore();
    EXPECT_TRUE(WaitUntil(WarnsAboutFullDisk));
    EXPECT_TRUE(WaitUntil([&] { return !ShowsAt(message); }));

    RunFrames(60 * 11); // until the backend has saved the session, which it tries every 10 seconds
    StartAfterGame();
    RunFrames(60);
    EXPECT_FALSE(ShowsAt(message)) << "everything has been saved";

    backend::Backend::Use(backend::WithNetworkModel(backend::Backend::Get(), [&](const std::string& call) {
        return backend::NetworkConditions{0, call == "Write" ? backend::Error{backend::ErrorCode::NotSignedIn, ""}
                                                             : backend::Error()};
    }));
    FailToStoreSession();
    RunFrames(60);
    EXPECT_FALSE(ShowsAt(message)) << "this error doesn't mean a full disk";
}

/// The green and the orange zone have 50.5% and 49.5% of the time, which are both rounded up. The red zone must then
/// show 0%, not -1%.
TEST_F(ResultsTest, ShowNoNegativePercentageForTheRedZone) {
    SignIn();
    records::Statistic session{.id = "session", .methodId = 1, .gameId = 1};
    session.channelList = {{.timeSession = 1000, .timeGreen = 505, .timeOrange = 495}};
    cloud::RealtimeDatabaseManager::Instance().WriteStatisticItem(session);
    OpenStatistics();
    EXPECT_EQ(TextAt("greenNumber") + TextAt("orangeNumber") + TextAt("redNumber"), "51%50%0%");

    StartAfterGame();
    engine::World::Get().Find<GameResultsScreenUIManager>()->UpdateInformation(
        "", engine::DateTime(), session.scoreGreen(), session.scoreOrange(), 1000);
    EXPECT_EQ(TextAt("redText"), "0% outside");
}

/// Sessions are no longer saved after the sign-in has expired, so the user must be told.
TEST_F(ResultsTest, ExpiredSignInShowsMessage) {
    SignIn();
    backend::Backend::Use(backend::WithNetworkModel(backend::Backend::Get(), [](const std::string& call) {
        return backend::NetworkConditions{
            0, call == "ReadChildren" ? backend::Error{backend::ErrorCode::NotSignedIn, "ended"} : backend::Error()};
    }));
    cloud::RealtimeDatabaseManager::Instance().ResetCache();
    StartAfterGame();
    const auto saysHowToSignIn = [&] {
        return ShowsAt(message) && TextAt(message) == "Sign in again: tap “Sign out” in your profile.";
    };
    EXPECT_TRUE(WaitUntil(saysHowToSignIn));

    // The next game can't start either.
    GoTo({"GRS_ClosePressed"});
    EXPECT_TRUE(WaitUntil([&] { return !ShowsAt(message); }));
    Tap("foot/start");
    EXPECT_TRUE(WaitUntil(saysHowToSignIn));
}

} // namespace ui::training
