#pragma once

#include "game_host/GameFixture.h"

#include "engine/assets/AssetFiles.h"
#include "engine/render/RenderComponents.h"
#include "engine/video/VideoPlayer.h"
#include "framework/texts/SLocalizationManager.h"
#include "game_host/RegisterGameHost.h"
#include "games/relax/hud/RelaxGameHUD.h"
#include "games/relax/RegisterRelax.h"
#include "widgets/RegisterWidgets.h"

namespace games::relax {

/// Plays the shipped scene of a relax game with a fake training session.
class SceneTest : public game_host::GameTest {
protected:
    void Open(const std::string& scene) {
        static const bool prepared = Prepare();
        EXPECT_TRUE(prepared);
        game_host::GameInstanceUtil::CreateGameProvider(true);
        game_host::GameInstanceUtil::InitializeGameProvider();
        Game().Managers().SetConfigData(content.pictures);
        engine::World::Get().Load(scene);
        session.SetStatus(records::EGameStatus::STARTED);
    }

    /// Clicks the accept button of the introduction.
    void Accept() {
        hud = engine::World::Get().Find<RelaxGameHUD>();
        hud->IntroduceDialog->dialog->acceptButton->onClick();
    }

    RelaxGameHUD* hud = nullptr;

private:
    static bool Prepare() {
        for (const char* folder :
             {"", "/bundles/film.assets", "/bundles/film.map", "/bundles/pictures.assets", "/bundles/pictures.map"})
            engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content" + std::string(folder)));
        engine::RegisterRenderComponents();
        engine::RegisterSoundComponents();
        engine::RegisterVideoComponents();
        widgets::RegisterWidgets();
        game_host::RegisterGameHost();
        RegisterRelax();
        framework::SLocalizationManager::Instance().Init();
        return true;
    }
};

} // namespace games::relax
