#include "ProgressFixture.h"

#include "engine/assets/Picture.h"
#include "engine/host/FilePicker.h"

namespace ui::training {

/// Uploads files at once, but delays the reply until the test calls `answer`.
struct LateFiles : backend::IFiles {
    explicit LateFiles(std::shared_ptr<IFiles> files) : files(std::move(files)) {}

    std::string RootAddress() const override { return files->RootAddress(); }
    void Upload(const std::string& path, std::vector<uint8_t> content, backend::Reply<std::string> reply) override {
        files->Upload(path, std::move(content),
                      backend::Reply<std::string>([this, reply](const backend::Error& error, const std::string& at) {
                          answer = [=] { reply(error, at); };
                      }));
    }
    void FindDownloadAddress(const std::string& address, backend::Reply<std::string> reply) override {
        files->FindDownloadAddress(address, std::move(reply));
    }

    std::shared_ptr<IFiles> files;
    std::function<void()> answer;
};

/// The new photo appears in the profile, even if the user leaves the page and comes back before the upload has ended.
TEST_F(ProgressTest, APhotoArrivesWithoutItsPage) {
    SignIn();
    auto sides = backend::Backend::Get();
    const auto files = std::make_shared<LateFiles>(sides.files);
    sides.files = files;
    backend::Backend::Use(sides);
    const auto file = engine::DataFolder() / "photo.png";
    engine::WriteFile(file, engine::Picture(30, 20).EncodePng());
    engine::FilePicker::Get().fixedAnswer = file;

    GoTo({"MDS_BackToSelectionOneButtonPressed", "MSS_ProfileButtonPressed"});
    Tap("photo");
    ASSERT_TRUE(WaitUntil([&] { return bool(files->answer); }));
    GoTo({"PS_BackToSelectionOneButtonPressed", "MSS_ProfileButtonPressed"});
    EXPECT_TRUE(ShowsAt("photo/nobody"));
    files->answer();
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("photo/nobody"); }));
    auto& data = *cloud::PersistentDataManager::Instance();
    EXPECT_TRUE(WaitUntil([&] { return !data.UserData()->User().photoURL.empty(); }));
    EXPECT_FALSE(data.UserPhotoCacheData()->UserCachedPhotoBytes().empty());

    files->answer = nullptr;
    Tap("photo");
    ASSERT_TRUE(WaitUntil([&] { return bool(files->answer); }));
    data.UserData()->SetUser({.id = "Ben"});
    files->answer();
    RunFrames(60);
    EXPECT_EQ(data.UserData()->User().photoURL, "") << "the photo belongs to the previous user";
    engine::FilePicker::Get().fixedAnswer.clear();
}

} // namespace ui::training
