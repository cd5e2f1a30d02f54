#pragma once

#include "GameFixture.h"

#include "engine/physics/Physics.h"
#include "engine/render/RenderComponents.h"
#include "engine/render/RenderRegistry.h"
#include "framework/core/RegisterCoreComponents.h"
#include "framework/texts/SLocalizationManager.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/RegisterGameHost.h"
#include "game_host/screen/GameScreen.h"
#include "widgets/RegisterWidgets.h"

namespace game_host {

/// Runs games in the scenes that are shipped with the application, but with a fake training session.
class DeliveredGame : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        frameTime = 0.05;
        engine::RenderRegistry::Get().SetScreenSize({1920, 1080});
        static const bool registered = [] {
            engine::RegisterRenderComponents();
            engine::RegisterPhysicsComponents();
            engine::RegisterSoundComponents();
            framework::core::RegisterCoreComponents();
            widgets::RegisterWidgets();
            RegisterGameHost();
            return true;
        }();
        ASSERT_TRUE(registered);
    }
    void TearDown() override {
        GameTest::TearDown();
        ApplicationManager::Instance().Deinit();
        for (auto& folder : folders)
            engine::UnmountAssets(folder);
        engine::RenderRegistry::Get().SetScreenSize({1080, 1920});
    }

    /// Starts the game's scene. `record` is the player's highest score so far.
    void Open(const std::string& scene, const std::string& bundle, float record = 0) {
        for (const std::string& folder :
             {std::string(), "/bundles/" + bundle + ".map", "/bundles/" + bundle + ".assets"})
            engine::MountAssets(
                folders.emplace_back(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content" + folder)));
        framework::SLocalizationManager::Instance().Init(); // loads the texts of the mounted game
        // These two calls start a training session. Without one, the game's overlay (GameScreen) would stay hidden.
        GameInstanceUtil::CreateGameProvider(true);
        GameInstanceUtil::InitializeGameProvider();
        Game().Managers().AttachGameTimer();
        auto& application = ApplicationManager::Instance();
        application.Init();
        application.Player().Init();
        Player().SetMaxPoints(record);
        application.Configs().LoadConfigs();
        engine::World::Get().Load(scene);
        Frames(2);
    }
    /// Runs the game for `seconds`, with the player's value `value` (0 to 1) and the target frame `frame` (in percent).
    void Play(double seconds, float value, records::Frame frame) {
        session.device.value = value;
        session.device.frame = frame;
        Frames(int(seconds / frameTime));
    }

    static PlayerModel& Player() { return ApplicationManager::Instance().Player().Model(); }

private:
    std::vector<std::shared_ptr<engine::AssetSource>> folders;
};

} // namespace game_host
