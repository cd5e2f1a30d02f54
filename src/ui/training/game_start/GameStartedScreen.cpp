#include "ui/training/game_start/GameStartedScreen.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/core/SetSubscribed.h"
#include "framework/IUserDialogs.h"
#include "framework/screens/GameLoadUtil.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/queries/SelectedGame.h"

namespace ui::training {

void GameStartedScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    fadeTexture->SetAlpha(0);
    fadeTexture->GetObject().SetActive(false);
    ShellScreen::Show(moveFromScreenSide);
    loading.Stop();
    loading = StartRoutine(StartGame());
}

void GameStartedScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    loading.Stop();
    SetLoadSubscribed(false);
    ShellScreen::Hide(moveToScreenSide);
}

engine::Routine GameStartedScreen::StartGame() {
    co_await engine::Seconds(MIN_SCREEN_SHOWING_TIME);
    auto selected = SelectedGame::Find();
    if (!selected) {
        Fail("No game is selected");
        co_return;
    }
    auto& content = *cloud::ContentDataManager::Instance();
    if (content.AssetBundles().contains(selected->game.gameInfo->contentBundle + ".map")) {
        co_await LoadScene();
        co_return;
    }
    SetLoadSubscribed(true);
    content.StartGameDownload();
}

void GameStartedScreen::SetLoadSubscribed(bool subscribed) {
    auto* content = cloud::ContentDataManager::Instance();
    if (!content)
        return;
    engine::SetSubscribed(content->OnContentLoadComplete, {this, &GameStartedScreen::OnContentLoadComplete},
                          subscribed);
    engine::SetSubscribed(content->OnContentLoadFail, {this, &GameStartedScreen::OnContentLoadFail}, subscribed);
}

void GameStartedScreen::OnContentLoadComplete() {
    SetLoadSubscribed(false);
    loading = StartRoutine(LoadScene());
}

/// Loads the game's scene. If that succeeds, this screen and this routine are destroyed, so the code after the call
/// only runs if loading has failed.
engine::Routine GameStartedScreen::LoadScene() {
    const auto game = SelectedGame::Find()->game.gameInfo;
    co_await framework::GameLoadUtil::GameLoadRoutine(game->sceneName, fadeTexture, game->additionalLoader,
                                                      game->screenOrientation);
    Fail("The scene " + game->sceneName + " can't be loaded");
}

void GameStartedScreen::Fail(const std::string& reason) {
    SetLoadSubscribed(false);
    engine::Log::Error("[GameStartedScreen] OnContentLoadFail() - ex: " + reason);
    framework::IUserDialogs::Get().ShowToast(framework::ToastMsgType::Error, shell::GetString("game_dont_downloaded"),
                                             3);
    framework::ApplicationSignals::Instance().AppBack.Raise();
}

} // namespace ui::training
