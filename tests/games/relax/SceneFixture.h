#pragma once

#include "game_host/GameFixture.h"

#include "engine/assets/AssetFiles.h"
#include "engine/render/RenderComponents.h"
#include "engine/render/RenderRegistry.h"
#include "engine/video/VideoPlayer.h"
#include "framework/texts/SLocalizationManager.h"
#include "game_host/RegisterGameHost.h"
#include "games/relax/hud/RelaxGameHUD.h"
#include "games/relax/RegisterRelax.h"
#include "widgets/RegisterWidgets.h"
#include "widgets/UiRoot.h"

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

    /// Holds a finger on the object for this number of frames, then runs two more frames.
    void Touch(const engine::Object& object, int frames) {
        const glm::vec2 pixel = widgets::UiRoot::All().back()->WorldToViewport(object.transform.Position()) *
                                glm::vec2(engine::RenderRegistry::Get().ScreenSize());
        auto& input = engine::Input::Get();
        input.Press(0, pixel);
        for (int i = 0; i < frames + 2; ++i) {
            if (i == frames)
                input.Release(0, pixel);
            input.BeginFrame();
            Frames(1);
        }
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
