#include "cloud/data/RemoteConfigManager.h" // must precede gtest, which defines TEST

#include "backend/BackendFixture.h"

using cloud::RemoteConfigManager;

namespace {

class RemoteConfigTest : public BackendFixture, public engine::LifetimeTracked {
protected:
    void Begin() {
        backend::Backend::Use(services);
        Config().ReloadToCacheOnCompleted.Add({this, [this] { ends += "+"; }});
        Config().ReloadToCacheOnFaulted.Add({this, [this] { ends += "-"; }});
    }
    ~RemoteConfigTest() override {
        Config().Shutdown();
        backend::Backend::Use({});
    }

    static RemoteConfigManager& Config() { return RemoteConfigManager::Instance(); }

    void Publish(std::string_view settings) { engine::WriteFile(folder / "assets/settings.json", settings); }
    std::string Reload() {
        ends.clear();
        Config().ReloadToCache();
        WaitUntil([this] { return !ends.empty(); });
        WaitUntil([] { return Config().SorelWhiteListCacheLoaded() && Config().SearchBlockListCacheLoaded(); });
        return ends;
    }

    std::string ends; ///< results of reloads: + for success, - for failure
};

TEST_F(RemoteConfigTest, KeepsFetchedSettingsForRunsWithoutNetwork) {
    Publish(R"({"SearchBlockList": {"isEnabled": true, "snList": ["17"]},
                "AvenorFeedbackTrainingLock": {"isEnabledMethods": true, "lockedMethodIds": [2]},
                "EegCalibrationOverride_vl": {"isEnabled": true}})");
    Begin();
    EXPECT_EQ(Reload(), "+");
    EXPECT_TRUE(Config().SearchBlockList().isEnabled);
    EXPECT_EQ(Config().TrainingLockList().lockedMethodIds, std::vector<uint32_t>{2});
    EXPECT_FALSE(Config().EegCalibrationOverrides().isEnabled);
    EXPECT_EQ(Config().SorelWhiteList().snList, std::vector<std::string>{"0"})
        << "a missing setting must have its default value";

    Config().Shutdown();
    engine::Delete(folder / "assets/settings.json");
    Begin();
    EXPECT_EQ(Reload(), "-");
    EXPECT_TRUE(Config().SearchBlockList().isEnabled);
    EXPECT_FALSE(Config().TrainingLockListCacheLoaded());
    EXPECT_EQ(Reload(), "+") << "the second reload must read the saved settings";
    EXPECT_EQ(Config().TrainingLockList().lockedMethodIds, std::vector<uint32_t>{2});
}

TEST_F(RemoteConfigTest, InvalidSettingFallsBackToItsDefault) {
    Publish(R"({"SorelWhiteList": {"isEnabled": "yes"}, "SearchBlockList": 7})");
    Begin();
    int refused = 0;
    Config().ReadSorelWhiteListOnFaulted.Add({this, [&] { ++refused; }});
    Config().ReadSearchBlockListOnFaulted.Add({this, [&] { ++refused; }});
    Config().ReloadToCache();
    ASSERT_TRUE(WaitUntil([&] { return refused == 2; }));
    EXPECT_EQ(ends, "-") << "a reload must report only one result";
    EXPECT_EQ(Reload(), "+");
    EXPECT_FALSE(Config().SorelWhiteList().isEnabled);
    EXPECT_EQ(Config().SorelWhiteList().snList, std::vector<std::string>{"0"});
}

} // namespace
