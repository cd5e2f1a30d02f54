#pragma once

#include "ui/training/game_start/GameStartScreenUIManager.h"
#include "ui/training/page_parts/TrainingScreen.h"
#include "ui/training/queries/ScoreRequest.h"

namespace ui::training {

/// The start screen of a game: its description, the playing time, and the button that starts it.
class GameStartScreen : public TrainingScreen {
public:
    static constexpr int MIN_PLAY_TIME = 2; ///< shortest playing time in minutes
    engine::Ref<GameStartScreenUIManager> gameStartScreenUIManager;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

    void OnStartButtonPressed();
    void OnSetTimeButtonPressed();
    void OnAchivementButtonPressed();

protected:
    void Fill() override;
    void OnSlideIn() override;
    void OnBackPressed() override;

private:
    void StartGame();
    void ShowErrorAndGoBack(const std::string& messageKey);
    void ScoreGameResult(const ScoreRequest::Scores& list);

    ScoreRequest scores;

    BOOST_DESCRIBE_CLASS(GameStartScreen, (TrainingScreen),
                         (gameStartScreenUIManager, OnStartButtonPressed, OnSetTimeButtonPressed,
                          OnAchivementButtonPressed),
                         (), ())
};

} // namespace ui::training
