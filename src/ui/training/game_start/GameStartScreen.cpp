#include "ui/training/game_start/GameStartScreen.h"

#include "cloud/content/ContentDataManager.h"
#include "cloud/PersistentDataManager.h"
#include "framework/IUserDialogs.h"
#include "framework/RuntimeAppContext.h"
#include "training/DeviceManager.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/achievements/NewAchievements.h"

namespace ui::training {

using framework::IUserDialogs;
using framework::RuntimeAppContext;
using shell::BiofeedbackUISignals;
using shell::GetString;

void GameStartScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    if (!IsGoingBack(moveFromScreenSide))
        RuntimeAppContext::Instance().SelectedGameTime = -1;
    if (auto* devices = ::training::DeviceManager::Instance())
        devices->SetActiveMethodologyWithGame();
    TrainingScreen::Show(moveFromScreenSide);
}

void GameStartScreen::Fill() {
    auto selected = SelectedGame::Find();
    if (!selected)
        return;
    gameStartScreenUIManager->OnPreShowSetGameInformation(*selected);
    if (const int chosen = RuntimeAppContext::Instance().SelectedGameTime; chosen > 0)
        gameStartScreenUIManager->SetGameTime(chosen); // keeps the playing time that the user has selected
    scores.Start([this](const ScoreRequest::Scores& list) { ScoreGameResult(list); });
}

/// If the last game has no results, shows the reason: the game failed to start, or was too short.
void GameStartScreen::OnSlideIn() {
    auto& context = RuntimeAppContext::Instance();
    if (!context.IsLoadFromGame || context.CurrentStatistic)
        return;
    if (std::exchange(context.HasGameStartFailed, false)) {
        context.IsLoadFromGame = false;
        const bool isDamaged = cloud::ContentDataManager::Instance()->DeleteGameIfDamaged();
        return IUserDialogs::Get().ShowToast(framework::ToastMsgType::Error,
                                             GetString(isDamaged ? "game_need_update" : "error_planes"), 3);
    }
    IUserDialogs::Get().ShowOneButtonsDialog(GetString("title_play_time"), GetString("msg_error_session_time_small"),
                                             GetString("btn_ok"), {});
    context.IsLoadFromGame = false;
}

void GameStartScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    scores.Stop();
    gameStartScreenUIManager->OnPreHide();
    TrainingScreen::Hide(moveToScreenSide);
}

void GameStartScreen::OnStartButtonPressed() {
    if (!SelectedGame::Find())
        return ShowErrorAndGoBack("game_dont_downloaded");
    // Don't start a game after the sign-in has expired. The stored score can't be read then, so the game's points
    // couldn't be added to it.
    if (cloud::RealtimeDatabaseManager::Instance().IsSignInExpired())
        return IUserDialogs::Get().ShowToast(framework::ToastMsgType::Error, GetString("game_needs_sign_in"), 6);
    auto& ui = *gameStartScreenUIManager;
    RuntimeAppContext::Instance().SelectedGameTime = ui.isAutoShutdown() ? ui.GameTime() : 0;
    auto& content = *cloud::ContentDataManager::Instance();
    const engine::Callback<const cloud::ContentLoadError&> unreadable{
        this, [](GameStartScreen* screen, const cloud::ContentLoadError&) {
            screen->ShowErrorAndGoBack("game_dont_downloaded");
        }};
    content.OnContentLoadFail.Add(unreadable);
    content.IsGameCached([this] { StartGame(); }, [this] { ShowErrorAndGoBack("game_need_update"); });
    content.OnContentLoadFail.Remove(unreadable);
}

void GameStartScreen::StartGame() {
    auto& signals = BiofeedbackUISignals::Instance();
    auto* devices = ::training::DeviceManager::Instance();
    if (devices && devices->ConnectionState() == devices::EDeviceConnectionState::DEVICE_CONNECTED)
        signals.GStart_StartGameButtonClick.Raise();
    else
        signals.GStart_StartButtonClick.Raise();
}

void GameStartScreen::ShowErrorAndGoBack(const std::string& messageKey) {
    IUserDialogs::Get().ShowToast(framework::ToastMsgType::Error, GetString(messageKey), 3);
    OnBackPressed();
}

void GameStartScreen::OnSetTimeButtonPressed() {
    shell::PopupDialog::Instance()->ShowSetTimeDialog(GetString("title_play_time"), GetString("title_min_caps"),
                                                      MIN_PLAY_TIME, gameStartScreenUIManager->GameTime(),
                                                      {this, [](GameStartScreen* screen, int minutes) {
                                                           RuntimeAppContext::Instance().SelectedGameTime = minutes;
                                                           screen->gameStartScreenUIManager->SetGameTime(minutes);
                                                       }});
}

void GameStartScreen::OnAchivementButtonPressed() {
    BiofeedbackUISignals::Instance().GStart_AchivementButtonClick.Raise();
}

void GameStartScreen::OnBackPressed() {
    if (auto* content = cloud::ContentDataManager::Instance())
        content->UnloadGameAssetBundles();
    framework::ApplicationSignals::Instance().AppBack.Raise();
}

/// Called when the user's scores have been read. Shows how many completed achievements of the selected game the user
/// hasn't seen yet.
void GameStartScreen::ScoreGameResult(const ScoreRequest::Scores& list) {
    auto selected = SelectedGame::Find();
    auto* saved = cloud::PersistentDataManager::Instance()->AppContextData();
    if (!selected || !saved)
        return;
    const uint32_t method = selected->method->id, game = selected->game.gameInfo->id;
    auto* score = ScoreRequest::Find(list, method, game);
    if (!score)
        return;
    const auto reached = FindReachedAchievements(score->gameScoreLst);
    const int count = saved->AchieveSeen().getCountNotSeen(method, game, &reached);
    engine::Log::Info("[GameStartScreen][ScoreGameResult()] Not seen achieve = " + std::to_string(count));
    gameStartScreenUIManager->SetAchieveInformation(count);
}

} // namespace ui::training
