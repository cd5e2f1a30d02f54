#pragma once

#include "cloud/content/ContentLoadError.h"
#include "ui/shell/dialogs/ProgressBarMultitaskWidget.h"
#include "ui/training/GameSelectionScreenUIManager.h"
#include "ui/training/TrainingScreen.h"
#include "widgets/Button.h"

namespace ui::training {

/// Fetches a game, brings it up to date, or deletes it. Once it is on the phone, the way leads on to its start.
class GameSelectionScreen : public TrainingScreen {
public:
    engine::Ref<GameSelectionScreenUIManager> gameSelectionScreenUIManager;
    engine::Ref<shell::ProgressBarMultitaskWidget> progressBar;
    engine::Ref<widgets::Button> actionButton, deleteButton;
    engine::Ref<widgets::Label> actionButtonLabel;

    /// The buttons by the game's state. Without such a game, the way leads back.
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
    void FollowDownload();
    void LeaveDownload();
    void ShowProgressBar(bool isShown);
    engine::Routine GoBackSoon();

    records::GameInfoState gameInfoState = records::GameInfoState::NotInstalled; ///< at the last reset
    bool isShowProgressBar = false; ///< a download is under way

    BOOST_DESCRIBE_CLASS(GameSelectionScreen, (TrainingScreen),
                         (gameSelectionScreenUIManager, progressBar, actionButton, deleteButton, actionButtonLabel,
                          OnActionButtonPressed, OnDeleteButtonPressed),
                         (), ())
};

} // namespace ui::training
