#include "ProgressFixture.h"

#include "devices/DeviceListManager.h"
#include "engine/net/Network.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "widgets/ScrollView.h"

namespace ui::training {

namespace {

/// Opens the page of a game that hasn't been downloaded yet.
struct DownloadTest : ProgressTest {
    void SetUp() override {
        SignIn();
        GoTo({"MDS_DownloadButtonPressed"});
        ExpectReady();
    }
    void TearDown() override { engine::Network::Get().SetState(engine::NetworkState::On); }

    static void ExpectReady() {
        EXPECT_EQ(TextAt("action"), "Get");
        EXPECT_TRUE(At("action").Get<widgets::Button>()->IsActiveAndEnabled());
        EXPECT_FALSE(ShowsAt("foot/progress"));
        EXPECT_FALSE(ShowsAt("delete"));
    }
    static bool IsDialogOpen() { return shell::PopupDialog::Instance()->IsOpen(); }
    static std::string Toast() { return TextAt("ToastDialog/edge/slide/message/text"); }
    /// Opens the main scene as if the selected game couldn't start, and returns the error message that appears.
    static std::string ToastAfterFailure() {
        auto& context = framework::RuntimeAppContext::Instance();
        context.IsLoadFromGame = context.HasGameStartFailed = true;
        engine::World::Get().Load("MainWindow");
        RunFrames(60);
        EXPECT_EQ(Current(), shell::EUIScreens::GameStartScreen);
        EXPECT_FALSE(IsDialogOpen()) << "only a session that was too short may open a dialog";
        return Toast();
    }
    static void Back() { Tap("buttons/back"); }
    static bool Arrives(shell::EUIScreens screen) {
        return WaitUntil([=] { return Current() == screen; }) && (RunFrames(30), true);
    }
    /// Taps the back button during a download, then waits until the confirmation dialog accepts taps.
    static void Ask() {
        Back();
        EXPECT_TRUE(IsDialogOpen());
        RunFrames(30);
    }
};

} // namespace

TEST_F(DownloadTest, OpensStartScreenWhenComplete) {
    Take("Download");
    const std::string about = "A small plane follows your mind. Find the warm stream, and let it carry you.\n";
    EXPECT_EQ(SeenAt("GameSelectionScreen"), "<icon-back>\n<picture>\nGliding light | 3.37 MB\n" + about + "Get");
    Tap("action");
    EXPECT_TRUE(ShowsAt("foot/progress"));
    EXPECT_EQ(TextAt("action"), "Please wait…");
    EXPECT_FALSE(At("action").Get<widgets::Button>()->IsActiveAndEnabled());
    ASSERT_TRUE(Arrives(shell::EUIScreens::GameStartScreen));
    EXPECT_EQ(SeenAt("content/achievements"), "<icon-star> | Achievements | <icon-right>")
        << "there are no new achievements";
    Tap("foot/start");
    EXPECT_EQ(framework::RuntimeAppContext::Instance().SelectedGameTime, 0) << "0 means no time limit";
    ASSERT_TRUE(Arrives(shell::EUIScreens::DeviceSearchScreen));
    GoTo({"AppBack"});
    Tap("shutdownSwitch");
    Tap("foot/start");
    EXPECT_EQ(framework::RuntimeAppContext::Instance().SelectedGameTime, 5) << "minutes, as shown on the screen";
    ASSERT_TRUE(Arrives(shell::EUIScreens::DeviceSearchScreen));
    GoTo({"AppBack"});

    devices::DeviceListManager::SaveDevice({.Name = "Headband", .Address = "a1"});
    GoTo({"AppBack", "MDS_DownloadButtonPressed"});
    EXPECT_TRUE(ShowsAt("content/device"));
    EXPECT_EQ(TextAt("action"), "Start");
    EXPECT_FALSE(ShowsAt("size"));
    Take("Download-installed");
    Tap("delete");
    RunFrames(30);
    Tap("rightButton");
    ASSERT_TRUE(Arrives(shell::EUIScreens::MethodsDetailsScreen));
    GoTo({"MDS_DownloadButtonPressed"});
    ExpectReady();
}

TEST_F(DownloadTest, GoingBackKeepsScrollPosition) {
    GoTo({"AppBack"});
    auto& page = *At("MethodsDetailsScreen/page").Get<widgets::ScrollView>();
    auto place = [&] { return page.GetPanel().clipOffset.y; };
    const float beginning = place();
    const size_t preview = TextAt("about/text").size();
    Tap("about/text");
    EXPECT_GT(TextAt("about/text").size(), preview);
    page.MoveRelative(700);
    RunFrames(30);
    const float scrolled = place();
    ASSERT_NE(scrolled, beginning);
    GoTo({"MDS_DownloadButtonPressed", "AppBack"});
    EXPECT_EQ(place(), scrolled);
    GoTo({"MDS_BackToSelectionTwoButtonPressed", "MSS_MethodEntryToDetailPressed"});
    EXPECT_EQ(place(), beginning) << "if opened from the menu, the page must start at the top";

    page.MoveRelative(300);
    GoTo({"MDS_DownloadButtonPressed"});
    ToastAfterFailure(); // loads the scene again, as after a game
    GoTo({"AppBack"});
    EXPECT_NEAR(At("MethodsDetailsScreen/page").Get<widgets::ScrollView>()->ScrolledDistance(), 300, 1);
}

/// During a download, the back button opens a dialog that asks whether to stop it. When the download is complete, the
/// dialog must close.
TEST_F(DownloadTest, CompletionClosesCancelQuestion) {
    engine::Network::Get().SetState(engine::NetworkState::Slow);
    Tap("action");
    Ask();
    Take("Download-question");
    Tap("leftButton");
    EXPECT_TRUE(ShowsAt("foot/progress")) << "the download must continue";
    Ask();
    engine::Network::Get().SetState(engine::NetworkState::On);
    ASSERT_TRUE(Arrives(shell::EUIScreens::GameStartScreen));
    EXPECT_FALSE(IsDialogOpen());
}

TEST_F(DownloadTest, CanBeCancelled) {
    engine::Network::Get().SetState(engine::NetworkState::Slow);
    Tap("action");
    Ask();
    Tap("rightButton");
    ASSERT_TRUE(Arrives(shell::EUIScreens::MethodsDetailsScreen));
    engine::Network::Get().SetState(engine::NetworkState::On);
    RunFrames(60);
    EXPECT_EQ(Current(), shell::EUIScreens::MethodsDetailsScreen)
        << "a cancelled download must not change the screen later";
    GoTo({"MDS_DownloadButtonPressed"});
    ExpectReady();
}

TEST_F(DownloadTest, UnknownGameShowsErrorAndGoesBack) {
    GoTo({"AppBack"});
    framework::RuntimeAppContext::Instance().SelectedGameInfoId = 99;
    GoTo({"MDS_DownloadButtonPressed"});
    EXPECT_TRUE(Arrives(shell::EUIScreens::MethodsDetailsScreen));
    EXPECT_EQ(Toast(), "This could not be loaded");
}

TEST_F(DownloadTest, FailureShowsReason) {
    engine::Network::Get().SetState(engine::NetworkState::Off);
    Tap("action");
    ASSERT_TRUE(WaitUntil([] { return !ShowsAt("foot/progress"); }));
    ExpectReady();
    EXPECT_EQ(Toast(), "The game could not be loaded. Check the network and try again.");
    RunFrames(360);

    engine::Network::Get().SetState(engine::NetworkState::Slow);
    Tap("action");
    cloud::ContentDataManager::Instance()->OnContentLoadFail.Raise(
        cloud::ContentLoadError("No free disk space on device", {.need = 5 << 20, .free = 1 << 20}));
    ExpectReady();
    EXPECT_EQ(Toast(), "Not enough disk space: the game needs 5\u00A0MB, and only 1\u00A0MB is free.");
    Take("Download-full");
}

TEST_F(DownloadTest, ContinuesAfterLanguageChange) {
    auto& content = *cloud::ContentDataManager::Instance();
    const std::string russian = R"(<icon-back>
<picture>
Лёгкий полёт | 3,37 МБ
Маленький самолёт следует за вашим состоянием. Найдите тёплый поток, и он понесёт вас.
)";
    engine::Network::Get().SetState(engine::NetworkState::Slow);
    Tap("action");
    Ask();
    SetPhone("Russian", {1080, 1920}, 0);
    EXPECT_EQ(TextAt("rightButton"), "Да") << "the open dialog must change its language";
    Tap("leftButton");
    EXPECT_TRUE(ShowsAt("foot/progress")) << "the download must continue";
    EXPECT_TRUE(SeenAt("GameSelectionScreen").starts_with(russian)) << SeenAt("GameSelectionScreen");
    content.OnContentLoadFail.Raise(cloud::ContentLoadError("the network is gone"));
    EXPECT_EQ(SeenAt("GameSelectionScreen"), russian + "Скачать");
    SetPhone("English", {1080, 1920}, 0);
    ExpectReady();
}

/// If the files of a game are damaged, the game can't start until it is downloaded again.
TEST_F(DownloadTest, IsRequiredAgainForDamagedGame) {
    Tap("action");
    ASSERT_TRUE(Arrives(shell::EUIScreens::GameStartScreen));
    EXPECT_EQ(ToastAfterFailure(), "This game could not start. Please try it once more.");

    for (auto& entry : std::filesystem::recursive_directory_iterator(engine::DataFolder() / "ContentDataCache/bundles"))
        if (entry.is_regular_file()) {
            auto content = engine::ReadText(entry.path());
            content[content.size() / 2] ^= 1;
            engine::WriteFile(entry.path(), content);
        }
    EXPECT_EQ(ToastAfterFailure(), "This game needs to be downloaded again");
    GoTo({"AppBack", "MDS_DownloadButtonPressed"});
    ExpectReady();
}

} // namespace ui::training
