#include "ui/training/game_download/GameSelectionScreen.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/core/Format.h"
#include "framework/IUserDialogs.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/texts/ByteSizeText.h"

namespace ui::training {

using cloud::ContentDataManager;
using framework::IUserDialogs;
using records::GameInfoState;
using shell::GetString;

static void RaiseAppBack() {
    framework::ApplicationSignals::Instance().AppBack.Raise();
}

/// Closes the open dialog, if any, as if the user had clicked its left button.
static void CloseOpenDialog() {
    auto* dialog = shell::PopupDialog::Instance();
    if (dialog && dialog->IsOpen())
        dialog->OnLeftClick();
}

/// Shows the selected game and its buttons. If a download is running, updates only the description, so that the
/// progress bar stays visible.
void GameSelectionScreen::Fill() {
    if (!isShowProgressBar)
        return ResetDownload(true);
    gameSelectionScreenUIManager->OnPreShowSetGameInfo(ContentDataManager::Instance()->GetSelectedGameInfo());
}

void GameSelectionScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    gameSelectionScreenUIManager->OnPreHide();
    TrainingScreen::Hide(moveToScreenSide);
}

void GameSelectionScreen::ResetDownload(bool isSetGameInfo) {
    try {
        const auto game = ContentDataManager::Instance()->GetSelectedGameInfo();
        gameInfoState = game.gameState;
        if (isSetGameInfo)
            gameSelectionScreenUIManager->OnPreShowSetGameInfo(game);
    } catch (const std::exception& error) {
        engine::Log::Error("[GameSelectionScreen] Cant reset download (" + std::string(error.what()) + ")");
        IUserDialogs::Get().ShowToast(framework::ToastMsgType::Error, GetString("error_loading_error"), 3);
        StartRoutine(GoBackInNextFrame());
        return;
    }
    ShowProgressBar(false);
    actionButton->SetEnabled(true);
    actionButtonLabel->SetTextKey(gameInfoState == GameInfoState::Installed    ? "btn_game_start"
                                  : gameInfoState == GameInfoState::NeedUpdate ? "btn_game_update"
                                                                               : "btn_game_download");
    deleteButton->GetObject().SetActive(gameInfoState != GameInfoState::NotInstalled);
    gameSelectionScreenUIManager->RepositionContentTable();
}

/// Goes back in the next frame, because RaiseAppBack() has no effect while Show() is still running.
engine::Routine GameSelectionScreen::GoBackInNextFrame() {
    co_await engine::NextFrame();
    RaiseAppBack();
}

void GameSelectionScreen::OnActionButtonPressed() {
    if (isShowProgressBar)
        return;
    if (gameInfoState == GameInfoState::Installed)
        StartGame();
    else
        DownloadGame();
}

void GameSelectionScreen::StartGame() {
    if (State != framework::ScreenState::ProcessShow)
        shell::BiofeedbackUISignals::Instance().GSelection_Downloaded.Raise();
}

void GameSelectionScreen::DownloadGame() {
    auto& content = *ContentDataManager::Instance();
    const std::string bundle = content.GetSelectedGameInfo().gameInfo->contentBundle;
    shell::ToastDialog::Instance()->HideMsgAndProgress();
    actionButton->SetEnabled(false);
    actionButtonLabel->SetTextKey("wait_messgae");
    ShowProgressBar(true);
    SubscribeToDownload();
    engine::Log::Info("[GameSelectionScreen][OnDownloadButtonPressed()] Start download game, game bundle ID: '" +
                      bundle + "'.");
    content.StartGameDownload();
}

void GameSelectionScreen::SubscribeToDownload() {
    UnsubscribeFromDownload();
    auto& content = *ContentDataManager::Instance();
    content.OnContentLoadComplete.Add({this, &GameSelectionScreen::OnContentLoadComplete});
    content.OnContentLoadFail.Add({this, &GameSelectionScreen::OnContentLoadFail});
    auto* bar = progressBar.Get();
    content.OnContentLoadProgressMainInit.Add({bar, &shell::ProgressBarMultitaskWidget::InitProgress});
    content.OnContentLoadProgressSecond.Add({bar, &shell::ProgressBarMultitaskWidget::OnProgressSecond});
}

void GameSelectionScreen::UnsubscribeFromDownload() {
    auto* content = ContentDataManager::Instance();
    if (!content)
        return;
    content->OnContentLoadComplete.Remove({this, &GameSelectionScreen::OnContentLoadComplete});
    content->OnContentLoadFail.Remove({this, &GameSelectionScreen::OnContentLoadFail});
    auto* bar = progressBar.Get();
    content->OnContentLoadProgressMainInit.Remove({bar, &shell::ProgressBarMultitaskWidget::InitProgress});
    content->OnContentLoadProgressSecond.Remove({bar, &shell::ProgressBarMultitaskWidget::OnProgressSecond});
}

void GameSelectionScreen::OnContentLoadComplete() {
    UnsubscribeFromDownload();
    ShowProgressBar(false);
    CloseOpenDialog();
    StartGame();
}

static std::string FailureText(const cloud::ContentLoadError& error) {
    if (error.space.need == 0)
        return GetString("game_download_fail");
    const auto [need, needUnit] = shell::ByteSizeText(error.space.need);
    const auto [free, freeUnit] = shell::ByteSizeText(error.space.free);
    // Non-breaking spaces keep each number beside its unit.
    return engine::Format(GetString("game_download_fail_no_free_space"), need + "\u00A0" + needUnit,
                          free + "\u00A0" + freeUnit);
}

void GameSelectionScreen::OnContentLoadFail(const cloud::ContentLoadError& error) {
    IUserDialogs::Get().ShowToast(framework::ToastMsgType::Error, FailureText(error), 4.2f);
    CancelGameDownload();
}

void GameSelectionScreen::CancelGameDownload() {
    UnsubscribeFromDownload();
    if (auto* content = ContentDataManager::Instance())
        content->CancelGameDownload();
    CloseOpenDialog();
    ResetDownload(false);
}

void GameSelectionScreen::OnBackPressed() {
    if (!isShowProgressBar)
        return RaiseAppBack();
    IUserDialogs::Get().ShowYesNoDialog(GetString("title_cancel_game_download"),
                                        GetString("title_cancel_game_download_detail"),
                                        {this,
                                         [](GameSelectionScreen* screen) {
                                             screen->CancelGameDownload();
                                             RaiseAppBack();
                                         }},
                                        {}, false);
}

void GameSelectionScreen::OnDeleteButtonPressed() {
    if (isShowProgressBar)
        return;
    IUserDialogs::Get().ShowYesNoDialog(
        GetString("btn_game_delete"), GetString("title_game_delete_detail"),
        {this, [](GameSelectionScreen*) { ContentDataManager::Instance()->DeleteGame(RaiseAppBack); }}, {}, false);
}

void GameSelectionScreen::ShowProgressBar(bool isShown) {
    isShowProgressBar = isShown;
    progressBar->CleanProgressBar();
    progressBar->GetObject().SetActive(isShown);
}

} // namespace ui::training
