#include "PlayedGame.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Files.h"
#include "engine/core/Worker.h"
#include "engine/physics/Physics.h"
#include "engine/render/RenderComponents.h"
#include "framework/texts/SLocalizationManager.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/RegisterGameHost.h"
#include "widgets/RegisterWidgets.h"

namespace game_host {

using engine::World;
using framework::GameLoadUtil;

struct PlayedGame::Files : engine::AssetSource {
    std::string game;
    std::optional<std::string> Read(std::string_view name) const override {
        if (name == "scenes/game under test.scene.xml")
            return game;
        return name == "scenes/MainWindow.scene.xml"
                   ? std::optional<std::string>("<scene><object name='shell'/></scene>")
                   : std::nullopt;
    }
};

namespace {

struct Runner : engine::Component {};

struct Holder : framework::IGameProviderHolder {
    bool IsInitialized() const override {
        return GameInstanceUtil::Game() && GameInstanceUtil::Game()->IsInitialized();
    }
    void CreateGameProvider(bool withDontDestroy) override { GameInstanceUtil::CreateGameProvider(withDontDestroy); }
    void InitializeGameProvider() override { GameInstanceUtil::InitializeGameProvider(); }
};

void Prepare() {
    static bool done = false;
    if (std::exchange(done, true))
        return;
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    engine::RegisterRenderComponents();
    engine::RegisterPhysicsComponents();
    engine::RegisterSoundComponents();
    widgets::RegisterWidgets();
    RegisterGameHost();
    framework::SLocalizationManager::Instance().Init();
}

} // namespace

void PlayedGame::SetUp() {
    GameTest::SetUp();
    Prepare();
    files = std::make_shared<Files>();
    content.game->additionalLoader = records::EAddGameLoaderType::AppManager;
    engine::MountAssets(files);
    GameLoadUtil::ProviderHolder = std::make_shared<Holder>();
    frameTime = 1.0 / 30;
    display = std::make_unique<engine::Display>(glm::ivec2(1920, 1080), "Game");
    display->SetDrawingEnabled(false); // drawing is only needed for screenshots
}

void PlayedGame::TearDown() {
    GameTest::TearDown();
    display.reset();
    ApplicationManager::Instance().Deinit();
    GameLoadUtil::ProviderHolder = nullptr;
    GameLoadUtil::SetAppOrientation();
    engine::UnmountAssets(files);
}

void PlayedGame::Start(const std::string& sceneText) {
    files->game = sceneText;
    content.game->sceneName = "game under test";
    auto& runner = World::Get().ActiveScene().Add("runner").Add<Runner>();
    runner.StartRoutine(GameLoadUtil::GameLoadRoutine("game under test", nullptr, content.game->additionalLoader,
                                                      records::EGameScreenOrientation::Default));
}

void PlayedGame::Enter(const std::string& sceneText) {
    Start(sceneText);
    ASSERT_TRUE(Until([] { return GameInstanceUtil::Game() && GameInstanceUtil::Game()->Status().IsGameEntered(); }));
}

testing::AssertionResult PlayedGame::Until(const std::function<bool()>& holds, double seconds) {
    for (double time = 0; !holds(); time += frameTime) {
        if (time > seconds)
            return testing::AssertionFailure() << "not within " << seconds << " s";
        engine::WaitForBackgroundTasks(10);
        Frames(1);
    }
    return testing::AssertionSuccess();
}

void PlayedGame::Seconds(double seconds) {
    Frames(int(seconds / frameTime + 0.5));
}

void PlayedGame::TakeScreenshot(const std::string& name) {
    display->SetDrawingEnabled(true);
    Frames(1);
    engine::WriteFile(BUILD_FOLDER "/pictures/" + name + ".png", display->Read().EncodePng());
    display->Present();
    display->SetDrawingEnabled(false);
}

} // namespace game_host
