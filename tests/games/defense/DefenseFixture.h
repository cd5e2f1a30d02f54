#pragma once

#include "game_host/GameFixture.h"

#include "engine/assets/AssetFiles.h"
#include "engine/physics/Physics.h"
#include "engine/render/RenderComponents.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/RegisterGameHost.h"
#include "games/defense/RegisterDefense.h"
#include "widgets/RegisterWidgets.h"

#include <map>

namespace games::defense {

/// Fixture for tests that play small scenes with a simulated sensor.
class DefenseTest : public game_host::GameTest {
protected:
    struct Files : engine::AssetSource {
        std::map<std::string, std::string, std::less<>> scenes;
        std::optional<std::string> Read(std::string_view name) const override {
            auto found = scenes.find(name);
            return found == scenes.end() ? std::nullopt : std::optional(found->second);
        }
    };

    void SetUp() override {
        GameTest::SetUp();
        frameTime = 0.0625;
        static const bool registered = [] {
            engine::RegisterRenderComponents();
            engine::RegisterPhysicsComponents();
            engine::RegisterSoundComponents();
            widgets::RegisterWidgets();
            game_host::RegisterGameHost();
            RegisterDefense();
            return true;
        }();
        ASSERT_TRUE(registered);
        engine::MountAssets(files);
        content.settings = R"({"Version": "1", "Game": {
            "ForestDefense": {"EnemyMoveSpeed": 2, "SpawnRate": 4, "AddedPoint": 10, "ReducePoint": 5, "SunriceTime": 6,
                              "SunsetTime": 20, "MaxSunLightIntensity": 1.1, "MaxMoonLightIntensity": 0.4},
            "MageDefense": {"EnemyMoveSpeed": 2, "SpawnRate": 4, "AddedPoint": 10, "ReducePoint": 5}}})";
    }
    void TearDown() override {
        GameTest::TearDown();
        game_host::ApplicationManager::Instance().Deinit();
        engine::UnmountAssets(files);
    }

    void Template(const std::string& name, const std::string& objects) {
        files->scenes["scenes/" + name + ".scene.xml"] =
            "<scene uses='games::defense games::defense::BattleTest game_host widgets'>" + objects + "</scene>";
    }
    /// Adds two templates: a creature, and an enemy group of such creatures.
    void MakeGroup() {
        Template("creature",
                 "<object name='creature' rotation='0 270 0'><Animator/><Enemy/><AnimationController/><EnableOutline/>"
                 "<MeshRenderer mesh='cube'/></object>");
        Template("group", "<object name='group' rotation='0 270 0'><Move minSpeed='1' maxSpeed='5' "
                          "runSpeedMultiplier='1.5'/><Target/><EnemyAttack/><EnemyGroup spawnPoints='#a, #b, #c' "
                          "spawnPrefab='creature'/><SphereCollider isTrigger='true'/>"
                          "<object name='a'/><object name='b'/><object name='c'/></object>");
    }
    void Play(const std::string& objects) {
        Template("battle", objects);
        engine::World::Get().Load("battle");
        StartGame();
        game_host::ApplicationManager::Instance().Init();
        game_host::ApplicationManager::Instance().Player().Init();
        game_host::ApplicationManager::Instance().Configs().LoadConfigs();
        Frames();
        auto* provider = game_host::GameInstanceUtil::Provider();
        provider->InvokeGameEntered();
        provider->ForceInvokeVavStatusChanged();
    }
    void Seconds(double seconds) { Frames(int(seconds / frameTime)); }
    game_host::PlayerModel& Player() { return game_host::ApplicationManager::Instance().Player().Model(); }

    std::shared_ptr<Files> files = std::make_shared<Files>();
};

} // namespace games::defense
