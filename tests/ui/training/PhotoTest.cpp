#include "ProgressFixture.h"

#include "engine/assets/Picture.h"
#include "engine/host/PictureFilePicker.h"
#include "ui/shell/profile/ProfilePhotoManager.h"

namespace ui::training {

/// Uploads files at once, but delays the reply until the test calls `answer`.
struct LateFiles : backend::IFiles {
    explicit LateFiles(std::shared_ptr<IFiles> files) : files(std::move(files)) {}

    std::string RootUrl() const override { return files->RootUrl(); }
    void Upload(const std::string& path, std::vector<uint8_t> content, backend::Reply<std::string> reply) override {
        files->Upload(path, std::move(content),
                      backend::Reply<std::string>([this, reply](const backend::Error&, const std::string& at) {
                          answer = [=](const backend::Error& error) { reply(error, at); };
                      }));
    }
    void RequestDownloadUrl(const std::string& url, backend::Reply<std::string> reply) override {
        files->RequestDownloadUrl(url, std::move(reply));
    }

    std::shared_ptr<IFiles> files;
    std::function<void(const backend::Error&)> answer;
};

struct PhotoTest : ProgressTest {
    ~PhotoTest() override { engine::PictureFilePicker::Get().presetFile.clear(); }

    /// Opens the profile page of a user without a photo. Also makes the file picker return a new photo.
    void OpenProfile() {
        SignIn();
        auto services = backend::Backend::Get();
        files = std::make_shared<LateFiles>(services.files);
        services.files = files;
        backend::Backend::Use(services);
        const auto file = engine::DataFolder() / "photo.png";
        engine::WriteFile(file, engine::Picture(30, 20).EncodePng());
        engine::PictureFilePicker::Get().presetFile = file;
        GoTo({"MDS_BackToSelectionOneButtonPressed", "MSS_ProfileButtonPressed"});
    }
    static void LeaveAndReturn() { GoTo({"PS_BackToSelectionOneButtonPressed", "MSS_ProfileButtonPressed"}); }

    std::shared_ptr<LateFiles> files;
};

/// The new photo appears in the profile, even if the user leaves the page and comes back before the upload has ended.
TEST_F(PhotoTest, PhotoUploadContinuesAfterLeavingProfile) {
    OpenProfile();
    Tap("photo");
    ASSERT_TRUE(WaitUntil([&] { return bool(files->answer); }));
    LeaveAndReturn();
    EXPECT_TRUE(ShowsAt("photo/nobody"));
    files->answer({});
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("photo/nobody"); }));
    auto& data = *cloud::PersistentDataManager::Instance();
    EXPECT_TRUE(WaitUntil([&] { return !data.UserData()->User().photoURL.empty(); }));
    const auto isCached = [&] { return !data.UserPhotoCacheData()->UserCachedPhotoBytes().empty(); };
    EXPECT_TRUE(isCached());
    data.UserPhotoCacheData()->SetUserCachedPhotoBytes({});
    LeaveAndReturn();
    EXPECT_TRUE(WaitUntil(isCached)) << "a downloaded photo must be cached too";

    files->answer = nullptr;
    Tap("photo");
    ASSERT_TRUE(WaitUntil([&] { return bool(files->answer); }));
    data.UserData()->SetUser({.id = "Ben"});
    files->answer({});
    RunFrames(60);
    EXPECT_EQ(data.UserData()->User().photoURL, "") << "the photo belongs to the previous user";
}

/// If an earlier upload ends while a new one is running, the profile stays busy. Otherwise, the user could choose a
/// third photo or another name, and one of the changes would be lost.
TEST_F(PhotoTest, ProfileStaysBusyIfAnEarlierUploadEndsDuringTheNextOne) {
    OpenProfile();
    const auto& manager = *engine::World::Get().Find<shell::ProfilePhotoManager>();
    for (const auto code : {backend::ErrorCode::None, backend::ErrorCode::Offline}) {
        files->answer = nullptr;
        Tap("photo");
        ASSERT_TRUE(WaitUntil([&] { return bool(files->answer); }));
        const auto answerFirst = std::exchange(files->answer, nullptr);
        LeaveAndReturn();
        Tap("photo");
        ASSERT_TRUE(WaitUntil([&] { return bool(files->answer); }));

        answerFirst({code, ""});
        RunFrames(120);
        EXPECT_TRUE(WaitUntil([] { return !ShowsAt("photo/nobody"); }))
            << "the photo must appear, and a failed upload must not remove it";
        EXPECT_TRUE(manager.IsBusy());
        EXPECT_TRUE(ShowsAt("photoSpinner"));
        files->answer({});
        EXPECT_TRUE(WaitUntil([&] { return !manager.IsBusy(); }));
        EXPECT_FALSE(ShowsAt("photoSpinner"));
    }
}

} // namespace ui::training
