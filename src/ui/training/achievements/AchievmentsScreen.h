#pragma once

#include "ui/training/achievements/AchievementsScrollViewItem.h"
#include "ui/training/page_parts/TrainingScreen.h"
#include "ui/training/queries/ScoreRequest.h"
#include "ui/training/queries/SelectedGame.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"

#include <map>

namespace ui::training {

/// Lists the achievements of the selected game with the user's progress. Marks the completed achievements as seen.
class AchievmentsScreen : public TrainingScreen {
public:
    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

protected:
    void Fill() override;
    void OnBackPressed() override;

private:
    void LoadScoreGameList();
    void GetScoreGameListCompleted(const ScoreRequest::Scores& list);
    void ReadScoreGameListFaulted();
    void SetSeen(const SelectedGame& selected, const std::vector<records::ScoreSession>& sessions);
    void SetInfoUpdating(bool isUpdating);
    void ShowProgress();

    // Set in the scene file.

    engine::Ref<widgets::Table> grid;
    engine::Ref<widgets::ScrollView> scrollView;
    engine::Ref<engine::Object> itemTemplate;
    engine::Ref<widgets::Label> methodLabel; ///< names the training method, because each one has its own progress
    engine::Ref<engine::Object> loadingBackgroundGO;

    ScoreRequest scores;
    std::map<uint32_t, engine::Ref<AchievementsScrollViewItem>> scrollViewItems; ///< rows by achievement id
    std::map<uint32_t, double> progress; ///< progress by achievement id; empty until it has been read

    BOOST_DESCRIBE_CLASS(AchievmentsScreen, (TrainingScreen), (), (),
                         (grid, scrollView, itemTemplate, methodLabel, loadingBackgroundGO))
};

} // namespace ui::training
