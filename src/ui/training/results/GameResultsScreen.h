#pragma once

#include "ui/training/page_parts/TrainingScreen.h"
#include "ui/training/queries/ScoreRequest.h"
#include "ui/training/results/GameResultsScreenUIManager.h"

namespace ui::training {

/// Shows the results of the game that has just ended, and the achievements completed in it.
class GameResultsScreen : public TrainingScreen {
public:
    engine::Ref<GameResultsScreenUIManager> gameResultsScreenUIManager;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnClickClose() { GoBack(); }

protected:
    void Fill() override;
    void OnSlideIn() override;
    void OnBackPressed() override;

private:
    void SetWriteErrorsSubscribed(bool subscribed);
    void WarnAboutUnsavedRecords();
    engine::Routine ReadAfterAnimation();
    void ReadAchievements();
    void ShowNewAchievements(const ScoreRequest::Scores& list);
    void CountTrainingAndOfferReview();

    ScoreRequest scores;

    BOOST_DESCRIBE_CLASS(GameResultsScreen, (TrainingScreen), (gameResultsScreenUIManager, OnClickClose), (), ())
};

} // namespace ui::training
