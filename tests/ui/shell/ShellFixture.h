#pragma once

#include "app/BackendLink.h"
#include "app/Components.h"
#include "cloud/content/ContentDataManager.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/DateTime.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Files.h"
#include "engine/core/MemoryFolder.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "framework/RuntimeAppContext.h"
#include "framework/TestWorld.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/navigation/BiofeedbackHUD.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "widgets/InputRouter.h"
#include "widgets/UiRoot.h"

namespace ui::shell {

/// Loads the application's main scene, and runs it frame by frame.
struct ShellTest : TestWorld {
    ShellTest() {
        static const bool once = [] {
            engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
            app::RegisterAllComponents();
            return true;
        }();
        (void)once;
        engine::SetDataFolder(folder);
        backendLink.emplace();
    }
    ~ShellTest() override {
        engine::World::Get().UnloadAll();
        framework::RuntimeAppContext::Instance().Shutdown();
        widgets::InputRouter::Get().Reset();
        engine::Input::Get().Reset();
        backendLink.reset();
        engine::Delete(folder);
    }

    static void Start() {
        engine::World::Get().Load("MainWindow");
        cloud::PersistentDataManager::Instance()->LoadDataSync();
        widgets::InputRouter::Get().ignorePointerInput = false;
        RunFrames(30);
    }

    static void StartAtSignIn() {
        Start();
        BiofeedbackUISignals::Instance().WS_WelcomeToLoginButtonPressed.Raise();
        RunFrames(30);
    }

    /// Starts the application as if the user returned from a game that began at 23:55.
    static void StartAfterGame() {
        auto& context = framework::RuntimeAppContext::Instance();
        context.IsLoadFromGame = true;
        context.CurrentStatistic = std::make_shared<records::Statistic>();
        context.CurrentStatistic->timeSessionStart = engine::DateTime(2026, 12, 24, 23, 55).Ticks();
        Start();
    }

    /// Restarts the application with a different first screen: the results of a game if the welcome screen is visible,
    /// otherwise the welcome screen.
    static void StartElsewhere() {
        if (Current() == EUIScreens::WelcomScreen)
            return StartAfterGame();
        framework::RuntimeAppContext::Instance().Shutdown();
        Start();
    }

    /// Converts a world position in the UI to pixels on the simulated phone's screen.
    static glm::vec2 PixelsAt(glm::vec3 place) {
        return widgets::UiRoot::All()[0]->WorldToViewport(place) * glm::vec2(engine::Phone::Get().ScreenSize());
    }
    static void TapAt(glm::vec2 pixels, int frames) {
        widgets::InputRouter::Get().Touch(0, engine::TouchPhase::Began, pixels);
        RunFrames(frames);
        widgets::InputRouter::Get().Touch(0, engine::TouchPhase::Ended, pixels);
        RunFrames(1);
    }
    static void PressBack() {
        for (bool down : {true, false}) {
            engine::Input::Get().SetKey(engine::Key::Back, down);
            engine::Input::Get().BeginFrame();
            RunFrames(1);
        }
    }

    /// Selects the first game of the first training method. Requires loaded content.
    static void SelectGame() {
        auto& context = framework::RuntimeAppContext::Instance();
        auto& items = cloud::ContentDataManager::Instance()->Methodologes()->methodologyItems;
        for (size_t i = 0; i < items.size(); ++i)
            if (!items[i].methodology.empty() && items[i].methodology.front().id == 1)
                context.SelectedGroupMethodologyTypeIndex = int(i);
        context.SelectedMethodologyIndex = 0;
        context.SelectedGameInfoId = 1;
    }

    static BiofeedbackHUD& Display() { return *engine::World::Get().Find<BiofeedbackHUD>(); }
    static EUIScreens Current() { return Display().CurrentScreenType; }

    static void ExpectOnlyCurrentShows() {
        for (auto type : engine::EnumValues<EUIScreens>()) {
            auto* screen = Display().GetMapedUIScreen(type);
            if (!screen)
                continue;
            bool shows = type == Current();
            EXPECT_EQ(screen->GetObject().IsActive(), shows) << engine::EnumName(type);
            EXPECT_EQ(screen->State, shows ? framework::ScreenState::Showing : framework::ScreenState::Hidden);
            if (shows) {
                EXPECT_EQ(screen->GetTransform().LocalPosition(), glm::vec3(0));
            }
        }
        EXPECT_FALSE(widgets::InputRouter::Get().ignorePointerInput);
    }

private:
    const std::filesystem::path folder = MemoryFolder("shell");
    std::optional<app::BackendLink> backendLink;
};

} // namespace ui::shell
