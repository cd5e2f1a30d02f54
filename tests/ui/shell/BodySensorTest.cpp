#include "training/DeviceManager.h" // must precede gtest, whose macro TEST conflicts with an enumerator

#include "DialogFixture.h"

#include "cloud/content/ContentDataManager.h"
#include "devices/DeviceSignals.h"
#include "engine/core/Eventually.h"
#include "engine/core/Json.h"
#include "engine/core/MemoryFolder.h"
#include "engine/sound/TestMedia.h"
#include "records/ContentManifest.h"
#include "ui/shell/sensors/preparation/DevicePreparationScreenController.h"
#include "ui/shell/sensors/preparation/MiotraDevicePreparationProvider.h"
#include "ui/shell/sensors/preparation/MiotraPreparationUIManager.h"

namespace fs = std::filesystem;

namespace ui::shell {

/// Uses the application's content, and adds a video that shows how to put the sensor on.
struct BodySensorTest : DialogTest {
    void SetUp() override {
        DialogTest::SetUp();
        const fs::path content = assets / "BuildInContent";
        fs::create_directories(assets);
        fs::copy(engine::AssetsFolder() / "BuildInContent", content, fs::copy_options::recursive);
        records::ContentManifest manifest;
        engine::FromJson(engine::ReadText(content / "buildin-manifest.json"), manifest);
        manifest.rawFileMetadata.push_back({"biofeedback", "a/how.mp4", "", 0});
        engine::WriteFile(content / "buildin-manifest.json", engine::ToJson(manifest));
        engine::WriteFile(content / "a/how.mp4", TestMedia{"mp4", 1, {}, "", 64, 48}.Make());
        engine::WriteFile(
            content / "applicate.json",
            std::string_view(R"({"appSites":[{"id":1,"descId":"wear_headband","videoId":"a/how.mp4"}]})"));
        engine::SetAssetsFolder(assets);
        StartAfterGame();
        cloud::ContentDataManager::Instance()->LoadAllFromBuildIn(false);
        ASSERT_TRUE(Soon([] { return !cloud::ContentDataManager::Instance()->AppSites().empty(); }));
        Display().HideScreen(EUIScreens::GameResultsScreen);
        Display().ShowScreen(EUIScreens::MiotraPreparationScreen);
        RunFrames(30);
    }
    void TearDown() override {
        engine::SetAssetsFolder({});
        engine::Delete(assets);
        DialogTest::TearDown();
    }

    /// Runs frames until the condition is true. Call this after an action that loads a file, because worker threads
    /// read and decode it. Returns false after a timeout.
    template <class Condition>
    static bool Soon(Condition condition) {
        return Eventually(condition, [] { RunFrames(1); });
    }

    const fs::path assets = MemoryFolder("film");
};

TEST_F(BodySensorTest, BackKeyStopsVideoBeforeClosingScreen) {
    auto& screen = *engine::World::Get().Find<DevicePreparationScreenController>();
    auto& header = *screen.GetObject().FindChild("header");
    auto& film = *screen.GetObject().FindChild("film/screen");
    screen.OnPlayAppSiteVideoClick();
    ASSERT_TRUE(Soon([&] { return film.IsActive(); }));
    EXPECT_FALSE(header.IsActive());
    screen.GoBack();
    EXPECT_FALSE(film.IsActive());
    EXPECT_TRUE(header.IsActive() && screen.AcceptsInput());
}

TEST_F(BodySensorTest, RetriesStartingElectrodeMeasurementAfterAFailure) {
    auto& provider = *engine::World::Get().Find<MiotraDevicePreparationProvider>();
    auto& signals = devices::DeviceSignals::Instance();
    int asked = 0;
    const engine::Callback<> count([&] { ++asked; });
    signals.ElectrodesStartReceive.Add(count);
    provider.Setup(*engine::World::Get().Find<MiotraPreparationUIManager>(), 0, 2);
    RunFrames(3);
    signals.DeviceElectrodesSetFail.Raise();
    std::vector<int> after;
    for (int second = 0; second < 8; ++second) {
        provider.OnFixedStep(1);
        after.push_back(asked);
    }
    signals.ElectrodesStartReceive.Remove(count);
    provider.Reset(false);
    EXPECT_EQ(after.front(), 0);
    EXPECT_EQ(after.back(), 1) << "each failure must cause one new attempt";
}

} // namespace ui::shell
