#include "GameFixture.h"

#include "engine/assets/AssetFiles.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/core/SavesManager.h"

namespace game_host {

class PlayerTest : public GameTest {
protected:
    void Listen() {
        player.OnDead.Add(engine::Callback<>([this] { raised += "dead "; }));
        player.OnLivesChanged.Add(engine::Callback<>([this] { raised += std::to_string(player.Lives()) + " "; }));
        player.OnLifeLost.Add(engine::Callback<>([this] { raised += "lost "; }));
    }

    PlayerModel player;
    std::string raised;
};

TEST_F(PlayerTest, NegativePointsBecomeZeroAndDoNotLowerTheHighScore) {
    player.SetPoints(10);
    player.SetPoints(player.Points() - 30);
    EXPECT_EQ(player.Points(), 0);
    EXPECT_EQ(player.SaveState().MaxPoints, 10);
    player.SetHeight(50);
    EXPECT_EQ(player.SaveState().MaxHeight, 50);
    player.SetSaveState({});
    player.SetHeight(-1);
    EXPECT_EQ(player.Height(), 0);
    EXPECT_EQ(player.MaxHeight(), 0);
    EXPECT_EQ(player.MaxCurrentHeight(), 50);
}

TEST_F(PlayerTest, LosingTheLastLifeResetsLivesAndPoints) {
    Listen();
    player.SetPointsPerLive(10);
    player.SetLastPointsPerLive(10);
    player.SetPoints(7);
    for (int hit = 0; hit < 3; ++hit)
        player.SetLastPointsPerLive(player.LastPointsPerLive() - 10);
    EXPECT_EQ(raised, "2 lost 1 lost dead 3 lost ");
    EXPECT_EQ(player.Points(), 0);
}

TEST_F(PlayerTest, PointsChangeOnlyWhileTheDeviceIsReady) {
    PlayerManager manager;
    EXPECT_FALSE(manager.AddPoints(5)) << "no game runs";
    StartGame();
    Frames(1);
    EXPECT_TRUE(manager.AddPoints(5));
    session.Change([](auto& device) { device.artifact = true; });
    EXPECT_FALSE(manager.AddPoints(5));
    EXPECT_FALSE(manager.AddDamage(5));
    EXPECT_EQ(manager.Model().Points(), 5);
}

class SettingsTest : public GameTest {
protected:
    struct Brought : engine::AssetSource {
        std::optional<std::string> Read(std::string_view name) const override {
            if (name != "BuildInContent/plane-gamesettings.json")
                return std::nullopt;
            return R"({"Version": "own", "Game": {"Planes": {"BeeGame": {"PointsPerLive": 20, "HostileOffset": 8}}}})";
        }
    };
    void SetUp() override {
        GameTest::SetUp();
        engine::MountAssets(brought);
    }
    void TearDown() override {
        engine::UnmountAssets(brought);
        GameTest::TearDown();
    }

    std::shared_ptr<Brought> brought = std::make_shared<Brought>();
    PlanesConfigManager configs;
};

TEST_F(SettingsTest, MissingValuesComeFromBuiltInSettings) {
    for (const char* settings : {"", "{", R"({"Game": 5})", R"({"Game": {"Planes": {"PlanesGame": {}}}})"}) {
        content.settings = settings;
        configs.LoadConfigs();
        configs.SetGameType(EGameType::Bee);
        EXPECT_EQ(configs.CurrentPlanesConfig().PointsPerLive, 20) << settings;
    }
    content.settings = R"({"Version": "2", "Game": {"Planes": {"BeeGame": {"PointsPerLive": 30}}}})";
    configs.LoadConfigs();
    EXPECT_EQ(configs.CurrentPlanesConfig().PointsPerLive, 30);
    EXPECT_EQ(configs.CurrentPlanesConfig().HostileOffset, 8);
    configs.SetGameType(EGameType::Cars);
    EXPECT_EQ(configs.CurrentPlanesConfig().PointsPerLive, 0);
}

TEST_F(SettingsTest, SoundsOutsideTheSoundFolderAreNotLoaded) {
    auto& source = engine::World::Get().ActiveScene().Add("music").Add<engine::AudioSource>();
    SoundManager sounds;
    sounds.RegisterAudioSource("music", source);
    engine::LogCapture log;
    for (const char* name : {"../secret", "/etc/passwd", "none"}) {
        SoundData sound;
        sound.Id = "music";
        sound.FileName = name;
        sound.Format = "ogg";
        sounds.PreparePlay(sound, true);
        EXPECT_FALSE(source.clip) << name;
    }
    EXPECT_EQ(log.Count(engine::LogLevel::Error), 1u) << "only the last name is allowed and looked for";
}

TEST_F(SettingsTest, EachGameHasItsOwnSavedHighScore) {
    EXPECT_EQ(SavesManager::GetSaveName("game7"), "stategame7.bin");
    EXPECT_EQ(SavesManager::GetSaveName("  "), "state.bin");
    StateData state;
    state.MaxPoints = 12;
    SavesManager::Save(state, "game7");
    EXPECT_EQ(SavesManager::Load<StateData>("game7")->MaxPoints, 12);
    EXPECT_FALSE(SavesManager::Load<StateData>("game8"));
    engine::Preferences::Get().Set("stategame8.bin", "{");
    EXPECT_FALSE(SavesManager::Load<StateData>("game8"));
}

} // namespace game_host
