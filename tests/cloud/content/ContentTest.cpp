#include "ContentFixture.h"

#include "cloud/content/IMathOverrides.h"
#include "engine/assets/AssetFiles.h"
#include "engine/assets/BundleWriter.h"
#include "engine/core/Files.h"
#include "engine/core/FullDisk.h"
#include "engine/core/Json.h"
#include "framework/RuntimeAppContext.h"

#include <gmock/gmock.h>

#include <cmath>

using namespace engine;
namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Pair;

namespace {

fs::path Cached(const std::string& name) {
    return ContentFixture::folder / "data/ContentDataCache" / name;
}

int PictureWidth(const std::string& key) {
    static const LifetimeTracked screen;
    ContentFixture::Content().ClearRawFilesTextureCache(true);
    return ContentFixture::Content().LoadRawFileTexture(screen, key)->Width();
}

TEST_F(ContentFixture, DownloadsOnlyTheManifestIfContentIsUnchanged) {
    Start();
    EXPECT_TRUE(Content().RawFilesText().contains("game_info.json"));
    EXPECT_EQ(Content().Methodologes(), nullptr);
    EXPECT_TRUE(Loads());
    EXPECT_EQ(network.TakeAsked(), std::vector<std::string>{contentFolder + "manifest.json"});
    EXPECT_TRUE(fs::exists(Cached("manifest.json")) && fs::exists(Cached("cached-manifest.json")));
}

TEST_F(ContentFixture, NewReleaseDownloadsOnlyChangedFiles) {
    auto files = SmallContent();
    files["a/calm.png"] = Png(2);
    files["a/new/sea.png"] = Png(5);
    files["achieve.json"] = R"({"achieveDescs":[{"id":7}]})";
    files["a/film.mp4"] = std::string(2 << 20, 'x');
    Publish(files);
    Start();
    ASSERT_TRUE(Loads());
    EXPECT_EQ(network.TakeAsked().size(), 5u);
    EXPECT_EQ(PictureWidth("a/calm.png"), 2);
    EXPECT_EQ(PictureWidth("a/new/sea.png"), 5);

    Start();
    ASSERT_TRUE(Loads());
    EXPECT_EQ(network.TakeAsked().size(), 1u); // only the manifest is downloaded, because the other files are cached
    EXPECT_EQ(PictureWidth("a/calm.png"), 2);

    engine::Delete(Cached("RawFile/a/new/sea.png"));
    fs::resize_file(Cached("RawFile/a/film.mp4"), 1000);
    engine::Delete(Cached("RawFile/a/calm.png"));
    fs::create_symlink("/proc/self/mem", Cached("RawFile/a/calm.png")); // reading this file fails, as on a damaged disk
    // Replaces a file's content with zeros, as after a power failure.
    WriteFile(Cached("RawFile/achieve.json"), std::string(files["achieve.json"].size(), '\0'));
    ASSERT_TRUE(Loads());
    EXPECT_EQ(Content().AchieveDescsList()[0].id, 7u);
    EXPECT_EQ(PictureWidth("a/new/sea.png"), 5);
    EXPECT_EQ(PictureWidth("a/calm.png"), 2);
    EXPECT_EQ(fs::file_size(Cached("RawFile/a/film.mp4")), 2u << 20);

    Publish(SmallContent());
    ASSERT_TRUE(Loads());
    EXPECT_EQ(PictureWidth("a/calm.png"), 1);
    EXPECT_FALSE(fs::exists(Cached("RawFile/a/new/sea.png")));
}

TEST_F(ContentFixture, ReportsTheDownloadProgressOfEachFile) {
    auto files = SmallContent();
    files["a/calm.png"] = Png(2);
    files["a/film.mp4"] = std::string(2 << 20, 'x');
    Publish(files);
    Start();
    std::map<std::string, float> progress; // by URL, from 0 to 1
    Content().OnContentLoadProgressSecond.Add(
        Callback<const std::string&, float>([&](const std::string& url, float part) { progress[url] = part; }));
    ASSERT_TRUE(Loads());
    EXPECT_THAT(progress, ElementsAre(Pair(EndsWith("a/calm.png"), 1), Pair(EndsWith("a/film.mp4"), 1)));
}

TEST_F(ContentFixture, KeepsDownloadedFilesAfterAnInterruptedUpdate) {
    auto files = SmallContent();
    files["a/calm.png"] = Png(2);
    files["achieve.json"] = R"({"achieveDescs":[{"id":7}]})";
    Publish(files);
    network.files.erase(contentFolder + "r1/a/calm.png");
    Start();
    EXPECT_FALSE(Loads());
    Publish(files);
    network.TakeAsked();
    Start();
    ASSERT_TRUE(Loads());
    EXPECT_EQ(network.TakeAsked(),
              (std::vector<std::string>{contentFolder + "manifest.json", contentFolder + "r1/a/calm.png"}));
    EXPECT_EQ(Content().AchieveDescsList()[0].id, 7u);
}

/// A missing, damaged or forged content file, and the error that the application must report. For each fault, the test
/// also checks that no file is lost or written outside the cache, and that the next start loads the whole catalogue.
struct Fault {
    const char* name;
    std::function<void()> arrange;
    const char* failure; ///< part of the error message; null if the load succeeds anyway
    cloud::ContentLoadError::Cause cause = cloud::ContentLoadError::Cause::Content;
};

std::function<void()> Spoil(const std::string& ending, std::function<void(std::string&)> change) {
    return [=] {
        ContentFixture::network.trouble = [=](const std::string& path, std::string& answer) {
            if (path.ends_with(ending))
                change(answer);
        };
    };
}

std::function<void()> Forge(std::function<void(records::ContentManifest&)> change) {
    return [=] {
        auto files = ContentFixture::SmallContent();
        files["a/calm.png"] = ContentFixture::Png(2);
        auto manifest = ContentFixture::Publish(files);
        change(manifest);
        ContentFixture::PublishManifest(manifest);
    };
}

std::string DamagedFile(const std::string& name, const std::string& text) {
    WriteFile(Cached(name), text);
    return name;
}

const std::vector<Fault>& Faults() {
    const auto cutTo = [](double part) {
        return [part](std::string& answer) { answer.resize(size_t(double(answer.size()) * part)); };
    };
    constexpr const char* notReceived = "isDownloaded = false";
    static const std::vector<Fault> faults{
        {"no manifest", [] { ContentFixture::network.files.erase(ContentFixture::contentFolder + "manifest.json"); },
         "rawData == null", cloud::ContentLoadError::Cause::Connection},
        {"a missing file", [] { ContentFixture::network.files.erase(ContentFixture::contentFolder + "r1/a/calm.png"); },
         notReceived},
        {"a file that is larger than listed", Spoil("calm.png", [](std::string& answer) { answer.resize(10 << 20); }),
         notReceived},
        {"a manifest that is too large",
         Spoil("manifest.json", [](std::string& answer) { answer.resize(10 << 20, ' '); }), "rawData == null",
         cloud::ContentLoadError::Cause::Connection},
        {"half a manifest", Spoil("manifest.json", cutTo(0.5)), "Cant parse"},
        {"an empty manifest", Spoil("manifest.json", cutTo(0)), "Cant parse"},
        {"an empty file", Spoil("calm.png", cutTo(0)), notReceived},
        {"half a file", Spoil("calm.png", cutTo(0.5)), notReceived},
        {"a file without its last byte", Spoil("calm.png", [](std::string& answer) { answer.pop_back(); }),
         notReceived},
        {"a changed byte", Spoil("calm.png", [](std::string& answer) { answer[40] ^= 1; }), notReceived},
        {"a wrong digest in the manifest", Forge([](auto& manifest) {
             for (auto& file : manifest.rawFileMetadata)
                 if (file.fileName == "a/calm.png")
                     file.md5 = std::string(32, '0');
         }),
         notReceived},
        {"file names that lead out of the cache", Forge([](auto& manifest) {
             for (const char* name : {"../../outside.png", "/tmp/outside.png", "a/../../../outside.png", "a\\..\\b.png",
                                      "", "a//b.png", "./a.png", "a/\n.png"})
                 manifest.rawFileMetadata.push_back({"biofeedback", name, "0", 1});
             manifest.assetBundleMetadata.push_back({"biofeedback", "../x", 0, std::string(32, 'a'), 1, ""});
             manifest.contentReleaseVersion = "../r1";
         }),
         nullptr},
        {"an invalid catalogue",
         [] {
             auto files = ContentFixture::SmallContent();
             files["methodology.json"] = R"({"methodologies":7})";
             ContentFixture::Publish(files);
         },
         "methodology.json"},
        {"a damaged manifest on the phone", [] { DamagedFile("manifest.json", "{\"rawFile"); }, nullptr},
        {"a damaged manifest of the cache", [] { DamagedFile("cached-manifest.json", "\xff\xfe"); }, nullptr},
    };
    return faults;
}

TEST_F(ContentFixture, FaultsAreReportedAndLoseNoContent) {
    for (const Fault& fault : Faults()) {
        SCOPED_TRACE(fault.name);
        engine::Delete(folder / "data");
        auto files = SmallContent();
        files["a/calm.png"] = Png(2);
        Publish(files);
        fault.arrange();
        Start();
        EXPECT_EQ(Loads(), !fault.failure);
        if (fault.failure) {
            EXPECT_THAT(failures, testing::ElementsAre(HasSubstr(fault.failure)));
            EXPECT_EQ(cause, fault.cause);
            EXPECT_EQ(completions, 0);
            EXPECT_TRUE(Ends([] { Content().LoadAllFromBuildIn(false); }));
        }
        ASSERT_TRUE(Content().Methodologes());
        EXPECT_EQ(Content().Methodologes()->group.size(), 3u);

        std::vector<std::string> places;
        for (const auto& entry : fs::directory_iterator(folder / "data"))
            places.push_back(entry.path().filename());
        EXPECT_THAT(places, testing::IsSubsetOf({"ContentDataCache", "PersistentData"}));

        network.trouble = nullptr;
        Publish(files);
        Start();
        EXPECT_TRUE(Loads());
        EXPECT_EQ(PictureWidth("a/calm.png"), 2);
    }
}

TEST_F(ContentFixture, NetworkContentIsMergedIntoBuiltInContent) {
    auto files = SmallContent();
    files["a/calm.png"] = Png(2);
    auto merged = Publish(files);
    merged.targetGameBundleVersion = "0.9.0"; // games are downloaded from this version's URL
    merged.rawFileMetadata.push_back({"games", "a/calm.png", "0", 1}); // another project's file
    auto manifest = merged;
    std::erase_if(manifest.rawFileMetadata, [](const auto& file) { return file.fileName != "a/calm.png"; });
    PublishManifest(manifest);
    Start();
    ASSERT_TRUE(Ends([] { Content().StartLoadContentFromLocal(); }));
    EXPECT_EQ(PictureWidth("a/calm.png"), 2);
    EXPECT_EQ(Content().Methodologes()->group.size(), 3u);
    EXPECT_EQ(ReadText(Cached("manifest.json")), ToJson(merged));
}

TEST_F(ContentFixture, PrivateFilesTakePrecedenceOverDownloadedOnes) {
    WriteFile(folder / "own/BuildInContent/achieve.json", std::string_view(R"({"achieveDescs":[{"id":8}]})"));
    WriteFile(folder / "own/scenes/Meadow.scene.xml", std::string_view("<scene uses=\"own\"/>"));
    auto files = SmallContent();
    files["achieve.json"] = R"({"achieveDescs":[{"id":7}]})";
    Publish(files);
    SetAssetOverrideFolder(folder / "own");
    Start();
    ASSERT_TRUE(Loads());
    EXPECT_EQ(Content().AchieveDescsList()[0].id, 8u);
    SelectMeadow();
    EXPECT_TRUE(Ends([] { Content().StartGameDownload(); }));
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), "<scene uses=\"own\"/>");
    SetAssetOverrideFolder({});
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), "<scene/>");
}

TEST_F(ContentFixture, FullDiskFailsTheLoadButKeepsTheCatalogue) {
    auto files = SmallContent();
    files["a/calm.png"] = std::string(100'000, 'x');
    Publish(files);
    Start();
    ASSERT_TRUE(Ends([] { Content().LoadAllFromBuildIn(false); }));

    for (const int freeBytes : {0, 50'000}) {
        const FullDisk fullDisk(freeBytes);
        EXPECT_FALSE(Loads());
        EXPECT_EQ(failures.size(), 1u) << "the application must not wait forever";
        if (freeBytes == 0) { // even the cache's manifest can't be written
            EXPECT_EQ(cause, cloud::ContentLoadError::Cause::DiskFull);
        }
    }
    EXPECT_EQ(completions, 0);
    EXPECT_EQ(Content().Methodologes()->group.size(), 3u);
    EXPECT_TRUE(Loads());

    auto manifest = Publish(files);
    for (auto& bundle : manifest.assetBundleMetadata)
        bundle.fileSize = int64_t(1) << 60;
    PublishManifest(manifest);
    ASSERT_TRUE(Loads());
    SelectMeadow();
    network.TakeAsked();
    EXPECT_FALSE(Ends([] { Content().StartGameDownload(); }));
    EXPECT_EQ(cause, cloud::ContentLoadError::Cause::DiskFull);
    EXPECT_EQ(network.TakeAsked(), std::vector<std::string>{contentFolder + "manifest.json"})
        << "no game file may be downloaded if the disk has too little space";
}

/// After an update of the application, the previous version of a game may not start.
TEST_F(ContentFixture, OutdatedGameNeedsAnUpdateOnAFullDisk) {
    const auto state = [] { return Content().GetSelectedGameInfo().gameState; };
    const auto download = [] { Content().StartGameDownload(); };
    Start();
    ASSERT_TRUE(Loads());
    SelectMeadow();
    ASSERT_TRUE(Ends(download));
    Publish(SmallContent(), "<scene uses=\"widgets\"/>");
    {
        const FullDisk fullDisk;
        for (int start = 0; start < 2; ++start) {
            Start();
            ASSERT_TRUE(Loads());
            EXPECT_EQ(state(), records::GameInfoState::NeedUpdate);
            EXPECT_FALSE(Ends(download));
        }
    }
    ASSERT_TRUE(Ends(download));
    EXPECT_EQ(state(), records::GameInfoState::Installed);
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), "<scene uses=\"widgets\"/>");
}

TEST_F(ContentFixture, NewLoadReplacesTheCurrentOne) {
    Start();
    EXPECT_TRUE(Ends([] {
        for (int i = 0; i < 5; ++i)
            Content().InitialLoading();
    }));
    // The failure handler below starts the next load at once, as the first screen does.
    network.trouble = [](const std::string&, std::string& answer) { answer.clear(); };
    Content().OnContentLoadFail.Add(
        {&Content(), [](const cloud::ContentLoadError&) { Content().LoadAllFromBuildIn(false); }});
    Ends([] { Content().InitialLoading(); });
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(failures.size(), 1u);
}

TEST_F(ContentFixture, CatalogueListsGroupsBeforeMethodsWithoutGroup) {
    Start();
    ASSERT_TRUE(Loads());
    const auto& model = *Content().Methodologes();
    std::vector<uint32_t> groups;
    for (const auto& group : model.group)
        groups.push_back(group.id);
    EXPECT_EQ(groups, (std::vector<uint32_t>{11, 12, 10}));
    ASSERT_EQ(model.methodologyItems.size(), 4u);
    // The group's other training method isn't listed, because it needs the body sensor, which isn't available.
    ASSERT_EQ(model.methodologyItems[2].methodology.size(), 1u);
    EXPECT_EQ(model.methodologyItems[2].methodsScrollViewEntryModel[0].entryItemId, 1u);
    EXPECT_EQ(model.methodologyItems[3].methodology[0].id, 2u);
    EXPECT_TRUE(model.methodologyItems[3].methodsScrollViewEntryModel.empty());
    ASSERT_EQ(model.methodsScrollViewEntryModel.size(), 4u);
    EXPECT_EQ(model.methodsScrollViewEntryModel[0].parentId, 10);
    EXPECT_EQ(model.methodsScrollViewEntryModel[2].parentId, -1);
    EXPECT_EQ(model.methodsScrollViewEntryModel[2].childCount, 2);

    auto& selection = framework::RuntimeAppContext::Instance();
    selection.SelectedGroupMethodologyTypeIndex = -1;
    EXPECT_EQ(Content().GetSelectedMethodology(), nullptr);
    selection.SelectedGroupMethodologyTypeIndex = 0;
    EXPECT_EQ(Content().GetSelectedMethodology(), nullptr);
    selection.SelectedGroupMethodologyTypeIndex = 2;
    selection.SelectedMethodologyIndex = 9;
    EXPECT_EQ(Content().GetSelectedMethodology()->id, 1u);
    EXPECT_EQ(Content().FindFirstAppSiteForDevice(records::EGameDeviceType::Veltra)->id, 7u);
    EXPECT_EQ(Content().FindFirstAppSiteForDevice(records::EGameDeviceType::Avenor), std::nullopt);
}

TEST_F(ContentFixture, RemoteTrainingLocksApplyAsSoonAsTheyAreLoaded) {
    Start();
    ASSERT_TRUE(Loads());
    const auto locked = [] {
        std::vector<bool> locks;
        for (const auto& entry : Content().Methodologes()->methodsScrollViewEntryModel)
            locks.push_back(entry.entryLocked);
        return locks;
    };
    EXPECT_EQ(locked(), (std::vector<bool>{false, false, false, false}));
    records::TrainingLockList list(true, true, std::vector<uint32_t>{11}, std::vector<uint32_t>{2});
    Content().OnTrainingLockListLoaded(list);
    EXPECT_EQ(locked(), (std::vector<bool>{true, false, false, true}));
    list.lockedGroupIds.reset();
    list.isEnabledMethods = false;
    // If `lockedGroupIds` isn't set, groups keep their current locks. When the catalogue is loaded again, they get
    // their default locks.
    Content().OnTrainingLockListLoaded(list);
    EXPECT_EQ(locked(), (std::vector<bool>{true, false, false, false}));
    ASSERT_TRUE(Loads());
    EXPECT_EQ(locked(), (std::vector<bool>{false, true, false, false}));
}

TEST_F(ContentFixture, ReturnsTextsAndSettingsOfTheSelectedGame) {
    Start();
    ASSERT_TRUE(Loads());
    SelectMeadow();
    EXPECT_EQ(Content().GetGameCalibrationLabel(), "Be\nstill");
    EXPECT_EQ(Content().GetGameCalibrationRequests(), (std::vector<std::string>{"Sit", "Breathe"}));
    EXPECT_EQ(Content().GetFControlSettings(5)->ControlFrameRate, 0.5f);
    EXPECT_FALSE(Content().FControlSettingsExists(6));
    EXPECT_EQ(Content().GetFControlSettings(6)->ControlFrameRate, 0.1f);
    EXPECT_EQ(Content().GetCurrentGameMultiplierLevels(), 1.25);
    EXPECT_EQ(Content().GetGameMultiplierLevelsFor(records::EDifficultyLevel::HARD), 2);
    EXPECT_TRUE(std::isnan(Content().GetGameMultiplierLevelsFor(records::EDifficultyLevel::EASY)));

    framework::RuntimeAppContext::Instance().SelectedGroupMethodologyTypeIndex = 3;
    EXPECT_EQ(Content().GetGameCalibrationLabel(), "Calm");
    framework::RuntimeAppContext::Instance().SelectedGameInfoId = 6;
    EXPECT_THROW(Content().GetSelectedGameInfo(), std::runtime_error);

    const auto ids = [](int game, int method) {
        std::vector<uint32_t> found;
        for (const auto& achievement : Content().GetAchievement(game, method))
            found.push_back(achievement.id);
        return found;
    };
    EXPECT_EQ(ids(5, 1), (std::vector<uint32_t>{1, 2}));
    EXPECT_EQ(ids(6, -1), (std::vector<uint32_t>{2}));
    EXPECT_EQ(ids(-1, 2), (std::vector<uint32_t>{1}));
}

TEST_F(ContentFixture, TexturesStayCachedWhileTheyHaveAHolder) {
    Start();
    ASSERT_TRUE(Loads());
    auto first = std::make_unique<LifetimeTracked>();
    const LifetimeTracked second;
    const std::weak_ptr<Texture> picture = Content().LoadRawFileTexture(*first, "a/calm.png");
    EXPECT_EQ(Content().LoadRawFileTexture(second, "a/calm.png"), picture.lock());
    Content().UnloadRawFileTexture(second, "a/calm.png");
    Content().ClearRawFilesTextureCache(false);
    EXPECT_FALSE(picture.expired());
    first.reset();
    Content().ClearRawFilesTextureCache(false);
    EXPECT_TRUE(picture.expired());

    EXPECT_EQ(PictureWidth("a/unknown.png"), 3);
    WriteFile(folder / "assets/BuildInContent/a/calm.png", std::string_view("no picture"));
    EXPECT_EQ(PictureWidth("a/calm.png"), 3);
}

/// Returns true if this process has a file with this name open. The application must close the files that it deletes,
/// because they take up disk space until then.
bool IsFileOpen(const std::string& fileName) {
    std::error_code error;
    for (const auto& entry : fs::directory_iterator("/proc/self/fd"))
        if (fs::read_symlink(entry, error).string().find(fileName) != std::string::npos)
            return true;
    return false;
}

TEST_F(ContentFixture, GameIsDownloadedLoadedUpdatedAndDeleted) {
    Start();
    ASSERT_TRUE(Loads());
    SelectMeadow();
    const auto state = [] { return Content().GetSelectedGameInfo().gameState; };
    const auto isCached = [] {
        int answer = -1;
        Content().IsGameCached([&] { answer = 1; }, [&] { answer = 0; });
        return answer;
    };
    const auto download = [] { Content().StartGameDownload(); };
    using enum records::GameInfoState;
    EXPECT_EQ(state(), NotInstalled);
    EXPECT_EQ(isCached(), 0);
    EXPECT_GT(Content().GetSelectedGameSize(), 100);

    ASSERT_TRUE(Ends(download));
    EXPECT_EQ(state(), Installed);
    EXPECT_EQ(isCached(), 1);
    EXPECT_TRUE(Content().AssetBundles().contains("meadow_1.map"));
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), "<scene/>");
    Content().UnloadGameAssetBundles();
    EXPECT_TRUE(Content().AssetBundles().empty());
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), std::nullopt);

    Publish(SmallContent(), "<scene uses=\"widgets\"/>");
    Start();
    ASSERT_TRUE(Loads());
    EXPECT_EQ(state(), NeedUpdate);
    ASSERT_TRUE(Ends(download));
    EXPECT_EQ(state(), Installed);
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), "<scene uses=\"widgets\"/>");

    Publish(SmallContent(), "<scene uses=\"widgets\"/>", "dry");
    Start();
    ASSERT_TRUE(Loads());
    EXPECT_EQ(state(), NeedUpdate) << "the game's assets have changed, but not its scene";
    ASSERT_TRUE(Ends(download));
    EXPECT_EQ(state(), Installed);

    network.TakeAsked();
    auto cached = ParseJson<records::CachedContentManifest>(ReadText(Cached("cached-manifest.json")));
    std::ranges::reverse(cached.assetBundleMetadata); // as after another game was played
    WriteFile(Cached("cached-manifest.json"), ToJson(cached));
    Start();
    ASSERT_TRUE(Ends([] { Content().LoadAllFromBuildIn(false); }));
    ASSERT_TRUE(Ends(download)); // loads the game from the cache
    EXPECT_TRUE(network.TakeAsked().empty());
    EXPECT_EQ(ReadText(Cached("cached-manifest.json")), ToJson(cached)) << "a busy disk would stop the window";

    for (const auto& version : fs::directory_iterator(Cached("bundles/meadow_1.map")))
        WriteFile(version.path(), std::string_view("no bundle any more"));
    Start();
    ASSERT_TRUE(Loads());
    ASSERT_TRUE(Ends(download)); // downloads the game again
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), "<scene uses=\"widgets\"/>");

    EXPECT_TRUE(IsFileOpen("meadow_1.assets"));
    Content().DeleteGame();
    EXPECT_FALSE(IsFileOpen("meadow_1"));
    EXPECT_EQ(state(), NotInstalled);
    EXPECT_EQ(isCached(), 0);
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), std::nullopt);
}

/// A new version of the game is published while the application runs. StartGameDownload() must download this version
/// without a restart of the application.
TEST_F(ContentFixture, GameDownloadUsesTheCurrentRelease) {
    Start();
    ASSERT_TRUE(Loads());
    SelectMeadow();
    Publish(SmallContent(), "<scene uses=\"widgets\"/>", "dry");
    ASSERT_TRUE(Ends([] { Content().StartGameDownload(); }));
    EXPECT_EQ(Content().GetSelectedGameInfo().gameState, records::GameInfoState::Installed);
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), "<scene uses=\"widgets\"/>");
    bool isCached = false;
    Content().IsGameCached([&] { isCached = true; }, {});
    EXPECT_TRUE(isCached);
}

/// The server's new manifest no longer lists the game, but the game's files are still available at their old URL. The
/// running application must download them from there.
TEST_F(ContentFixture, WithdrawnGameIsDownloadedFromItsOldUrl) {
    Start();
    ASSERT_TRUE(Loads());
    SelectMeadow();
    PublishManifest({.targetGameBundleVersion = "1.1.0"});
    EXPECT_TRUE(Ends([] { Content().StartGameDownload(); }));
    EXPECT_EQ(ReadAsset("scenes/Meadow.scene.xml"), "<scene/>");
}

TEST_F(ContentFixture, BundleLoadsAllAssetsOfOneType) {
    for (int size : {2, 1})
        WriteFile(folder / "source/pictures" / (std::to_string(size) + ".png"), Png(size));
    WriteFile(folder / "source/models/stone.obj", std::string_view("v 0 0 0\nv 0 1 0\nv 1 0 0\nf 1 2 3\n"));
    WriteFile(folder / "source/scenes/Sea.scene.xml", std::string_view("<scene/>"));
    WriteBundle(folder / "source", folder / "packed");
    const auto bundle = std::make_shared<const Bundle>(folder / "packed");
    MountAssets(bundle);
    const cloud::AssetBundleWrapper assets("sea.assets", bundle);

    const auto widths = [](const std::vector<std::shared_ptr<Texture>>& pictures) {
        std::vector<int> widths;
        for (const auto& picture : pictures)
            widths.push_back(picture->Width());
        return widths;
    };
    EXPECT_EQ(widths(assets.LoadAssets<Texture>()), (std::vector<int>{1, 2}));
    ASSERT_EQ(assets.LoadAssets<Mesh>().size(), 1u);
    EXPECT_EQ(assets.LoadAssets<Mesh>()[0]->Triangles().size(), 3u);

    Start();
    std::vector<int> later;
    Content().StartRoutine(assets.LoadAssetsAsync<Texture>([&](auto pictures) { later = widths(pictures); }));
    EXPECT_TRUE(later.empty());
    RunFrames([&] { return !later.empty(); });
    EXPECT_EQ(later, (std::vector<int>{1, 2}));
}

TEST_F(ContentFixture, IncompleteGameIsNotInstalled) {
    Start();
    ASSERT_TRUE(Loads());
    SelectMeadow();
    Spoil(".assets", [](std::string& answer) { answer[100] ^= 1; })();
    EXPECT_FALSE(Ends([] { Content().StartGameDownload(); }));
    EXPECT_THAT(failures, testing::ElementsAre(HasSubstr("StartGameDownload")));
    EXPECT_TRUE(Content().AssetBundles().empty());
    EXPECT_EQ(Content().GetSelectedGameInfo().gameState, records::GameInfoState::NotInstalled);

    network.trouble = nullptr;
    Content().StartGameDownload();
    framework::RuntimeAppContext::Instance().SelectedGameInfoId = 0; // the user has left the game's page
    Content().CancelGameDownload();
    for (int i = 0; i < 20; ++i)
        RunFrames([&, ran = 0]() mutable { return ran++ > 0; });
    SelectMeadow();
    EXPECT_EQ(Content().GetSelectedGameInfo().gameState, records::GameInfoState::NotInstalled);
    EXPECT_FALSE(fs::exists(Cached("bundles/meadow_1.map")));
}

TEST_F(ContentFixture, OverridesAreAppliedToSignalProcessing) {
    struct Maths : cloud::IMathOverrides {
        void SetMathConfigOverrides(const records::MathConfigOverrides&) override { text += "set "; }
        void ResetMathConfigOverrides() override { text += "reset "; }
        std::string text;
    };
    const auto maths = std::make_shared<Maths>();
    cloud::IMathOverrides::Current = maths;
    Start();
    records::MathConfigOverrides overrides;
    Content().OnMathConfigOverridesLoaded(overrides);
    overrides.avenor.isEnabled = true;
    Content().OnMathConfigOverridesLoaded(overrides);
    EXPECT_EQ(maths->text, "reset set ");
    cloud::IMathOverrides::Current = nullptr;
}

TEST_F(ContentFixture, DownloadsReleasesAndMinimumVersion) {
    Start();
    network.files["min-version.txt"] = R"({"android":"1.2.3"})";
    network.files[contentFolder + "content-releases.json"] = R"({"contentVersions":["r1","../r2"]})";
    std::vector<std::string> answers;
    const auto ask = [&] {
        answers.clear();
        Manager::GetMinClientVersion(Callback<const std::optional<Version>&>(
            [&](const std::optional<Version>& version) { answers.push_back(version ? version->Text() : "none"); }));
        Manager::RefreshContentReleaseVersions(Callback<const std::optional<std::vector<std::string>>&>(
            [&](const std::optional<std::vector<std::string>>& names) {
                answers.push_back(names ? std::to_string(names->size()) : "none");
            }));
        RunFrames([&] { return answers.size() == 2; });
    };
    ask();
    EXPECT_THAT(answers, testing::UnorderedElementsAre("1.2.3", "1"));
    network.files.clear();
    ask();
    EXPECT_THAT(answers, testing::UnorderedElementsAre("none", "none"));
}

} // namespace
