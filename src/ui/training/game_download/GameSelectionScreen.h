#pragma once

#include "cloud/content/ContentLoadError.h"
#include "ui/shell/dialogs/ProgressBarMultitaskWidget.h"
#include "ui/training/game_download/GameSelectionScreenUIManager.h"
#include "ui/training/page_parts/TrainingScreen.h"
#include "widgets/Button.h"

namespace ui::training {

/// Lets the user download, update, start or delete the selected game. After a download, the game's start screen opens.
class GameSelectionScreen : public TrainingScreen {
public:
    engine::Ref<GameSelectionScreenUIManager> gameSelectionScreenUIManager;
    engine::Ref<shell::ProgressBarMultitaskWidget> progressBar;
    engine::Ref<widgets::Button> actionButton, deleteButton;
    engine::Ref<widgets::Label> actionButtonLabel;

    /// Hides the progress bar, and updates the buttons to match the state of the selected game. If `isSetGameInfo` is
    /// true, also updates the description. If no game is selected, shows an error and goes back.
    void ResetDownload(bool isSetGameInfo);
    void OnActionButtonPressed();
    void OnDeleteButtonPressed();

    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

protected:
    void Fill() override;
    void OnBackPressed() override;

private:
    void DownloadGame();
    void StartGame();
    void CancelGameDownload();
    void OnContentLoadComplete();
    void OnContentLoadFail(const cloud::ContentLoadError& error);
    void SubscribeToDownload();
    void UnsubscribeFromDownload();
    void ShowProgressBar(bool isShown);
    engine::Routine GoBackInNextFrame();

    /// State of the game when ResetDownload() was last called.
    records::GameInfoState gameInfoState = records::GameInfoState::NotInstalled;
    bool isShowProgressBar = false; ///< true during a download

    BOOST_DESCRIBE_CLASS(GameSelectionScreen, (TrainingScreen),
                         (gameSelectionScreenUIManager, progressBar, actionButton, deleteButton, actionButtonLabel,
                          OnActionButtonPressed, OnDeleteButtonPressed),
                         (), ())
};

} // namespace ui::training
