#include "ProgressFixture.h"

#include "cloud/auth/AuthManager.h"
#include "devices/DeviceListManager.h"
#include "devices/DeviceSignals.h"
#include "engine/assets/Picture.h"
#include "engine/host/Desktop.h"
#include "engine/host/PictureFilePicker.h"
#include "engine/net/LoopbackServer.h"

namespace ui::training {

using records::AuthType;

struct ProfileTest : ProgressTest {
    void SetUp() override {
        SignIn();
        Open();
    }
    static void Open() {
        if (Current() != shell::EUIScreens::MethodsSelectionScreenOne)
            GoTo({"MDS_BackToSelectionOneButtonPressed"});
        GoTo({"MSS_ProfileButtonPressed"});
    }
    static void OpenAgain() {
        GoTo({"PS_BackToSelectionOneButtonPressed"});
        Open();
    }
    const records::DeviceInfo headband{.Name = "Headband", .Type = records::EDeviceType::LEVeltra2, .Address = "a1"};
    static std::string Toast() { return TextAt("ToastDialog/edge/slide/message/text"); }
};

TEST_F(ProfileTest, SavedHeadbandStaysUntilRemoved) {
    const auto expectHeadband = [](bool isThere) {
        EXPECT_EQ(ShowsAt("device"), isThere);
        EXPECT_EQ(ShowsAt("noDevice"), !isThere);
    };
    expectHeadband(false);
    devices::DeviceListManager::SaveDevice(headband);
    devices::DeviceSignals::Instance().DeviceConnected.Raise(); // the sensor connects after the screen has opened
    RunFrames(20);
    expectHeadband(true);
    EXPECT_EQ(TextAt("battery"), "Not connected");

    Tap("delete");
    RunFrames(30);
    Tap("rightButton");
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("busy"); }));
    expectHeadband(false);
    OpenAgain();
    expectHeadband(false);
}

/// The profile slides out on top of the menu. Tapping the pencil then must neither open its dialog over the menu, nor
/// open a training method beneath it.
TEST_F(ProfileTest, IgnoresTapsWhileClosing) {
    const auto pencil = [object = &At("rename")] { return PixelsAt(object->transform.Position()); };
    const auto isRenaming = [] { return shell::PopupDialog::Instance()->IsOpen(); };
    auto& router = widgets::InputRouter::Get();
    constexpr int otherFinger = 1;
    router.Touch(otherFinger, engine::TouchPhase::Began, pencil());
    Tap("header/back");
    router.Touch(otherFinger, engine::TouchPhase::Ended, pencil());
    EXPECT_FALSE(isRenaming()) << "the press began before the profile closed";
    TapAt(pencil(), 1);
    EXPECT_FALSE(isRenaming());
    EXPECT_EQ(Current(), shell::EUIScreens::MethodsSelectionScreenOne);

    RunFrames(30);
    GoTo({"MSS_ProfileButtonPressed"});
    TapAt(pencil(), 1);
    EXPECT_TRUE(isRenaming());
}

TEST_F(ProfileTest, ClosingProfileUncoversUsableMenu) {
    Tap("header/back");
    RunFrames(10);
    const auto corners = At("list/0000000001/picture").Get<widgets::Widget>()->WorldCorners();
    TapAt(PixelsAt((corners[0] + corners[1]) * 0.5f) + glm::vec2(50, 0), 1);
    EXPECT_EQ(Current(), shell::EUIScreens::MethodsSelectionScreenTwo);
}

/// If the user signed in with Google or Facebook, the profile page downloads the user's photo from there once, in the
/// size that the page needs. Later visits use the cached photo.
TEST_F(ProfileTest, LoadsPhotoFromSignInProvider) {
    std::mutex mutex;
    std::vector<std::string> asked;
    const auto png = engine::Picture(30, 20).EncodePng();
    LoopbackServer server([&](int connection) {
        const std::string path = LoopbackServer::Read(connection).path;
        std::lock_guard lock(mutex);
        asked.push_back(path);
        const bool isKnown = path.starts_with("/ann");
        LoopbackServer::Write(connection,
                              LoopbackServer::Page(isKnown ? "200 OK" : "404 Not Found", {png.begin(), png.end()}));
    });
    auto& data = *cloud::PersistentDataManager::Instance();
    const struct {
        AuthType way;
        std::vector<uint8_t> kept; ///< bytes of the cached photo: empty, or damaged
        const char *path, *asked;
        bool shows;
    } cases[] = {{AuthType::GOOGLE, {}, "/ann=s96-c", "/ann=w512-h512", true},
                 {AuthType::FACEBOOK, {1, 2}, "/ann", "/ann?height=512&width=512&type=square", true},
                 {AuthType::FACEBOOK, {}, "/gone", "/gone?height=512&width=512&type=square", false}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.path);
        records::User user = data.UserData()->User();
        user.authSystem = each.way;
        user.photoURL = server.Url(each.path);
        data.UserData()->SetUser(user);
        data.UserPhotoCacheData()->SetUserCachedPhotoBytes(each.kept);
        for (int visit = 0; visit < 2; ++visit) {
            OpenAgain();
            EXPECT_TRUE(WaitUntil([] { return !ShowsAt("photoSpinner"); }));
            EXPECT_EQ(ShowsAt("photo/nobody"), !each.shows);
            if (!each.shows)
                break;
        }
        EXPECT_EQ(asked, std::vector<std::string>{each.asked});
        asked.clear();
        EXPECT_FALSE(ShowsAt("rename")) << "the other provider also manages the name";
        EXPECT_FALSE(At("user/photo").Get<widgets::Button>()->IsActiveAndEnabled());
    }
    EXPECT_EQ(Toast(), "Your photo could not be loaded.");
}

TEST_F(ProfileTest, UnreadablePhotoShowsErrorAndAllowsAnother) {
    const auto file = engine::DataFolder() / "photo.png";
    engine::PictureFilePicker::Get().presetFile = file;
    engine::WriteFile(file, "no picture");
    ASSERT_TRUE(WaitUntil([] { return !ShowsAt("photoSpinner"); }));
    Tap("photo");
    EXPECT_TRUE(WaitUntil([] { return Toast() == "This picture can’t be read. Please choose another JPEG or PNG."; }));
    EXPECT_FALSE(ShowsAt("photoSpinner"));
    EXPECT_TRUE(ShowsAt("photo/nobody"));
    engine::WriteFile(file, engine::Picture(30, 20).EncodePng());
    Tap("photo");
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("photo/nobody"); }));
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("photoSpinner"); }));
    engine::PictureFilePicker::Get().presetFile.clear();
}

TEST_F(ProfileTest, LongPressCopiesUserIdAndSignOutClearsData) {
    EXPECT_EQ(TextAt("email"), "ann@example.org");
    const auto hold = [](int frames) {
        TapAt(PixelsAt(At("email").transform.Position()), frames);
        return engine::ClipboardText();
    };
    engine::SetClipboardText("");
    EXPECT_EQ(hold(60), "");
    EXPECT_EQ(hold(160), cloud::AuthManager::Instance()->UserId());
    EXPECT_EQ(Toast(), "Account number copied");

    devices::DeviceListManager::SaveDevice(headband);
    Tap("logout");
    RunFrames(30);
    Tap("rightButton");
    ASSERT_TRUE(WaitUntil([] { return Current() == shell::EUIScreens::LoginScreen; }));
    EXPECT_FALSE(cloud::AuthManager::Instance()->signedIn());
    EXPECT_EQ(cloud::PersistentDataManager::Instance()->UserData()->User(), records::User());
    EXPECT_EQ(framework::RuntimeAppContext::Instance().SelectedGameInfoId, 0u);
    EXPECT_EQ(devices::DeviceListManager::GetLastSelectedDevice(true).Address, "");
    EXPECT_TRUE(std::filesystem::exists(cloud::PersistentDataManager::AppContextDataPath())) << "the phone's settings";
}

} // namespace ui::training
