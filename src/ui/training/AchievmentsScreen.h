#pragma once

#include "ui/training/AchievementsScrollViewItem.h"
#include "ui/training/ScoreReading.h"
#include "ui/training/SelectedGame.h"
#include "ui/training/TrainingScreen.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"

#include <map>

namespace ui::training {

/// Every achievement that the selected game offers, and how far the user has come with each. Whoever has been here
/// knows about all that are completed.
class AchievmentsScreen : public TrainingScreen {
public:
    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

protected:
    void Fill() override;
    void OnBackPressed() override;

private:
    void LoadScoreGameList();
    void GetScoreGameListCompleted(const ScoreReading::Scores& list);
    void ReadScoreGameListFaulted();
    void SetSeen(const SelectedGame& selected, const std::vector<records::ScoreSession>& sessions);
    void SetInfoUpdating(bool isUpdating);
    void ShowProgress();

    // Set by the scene.

    engine::Ref<widgets::Table> grid;
    engine::Ref<widgets::ScrollView> scrollView;
    engine::Ref<engine::Object> itemTemplate;
    engine::Ref<engine::Object> loadingBackgroundGO;

    ScoreReading scores;
    std::map<uint32_t, engine::Ref<AchievementsScrollViewItem>> scrollViewItems; ///< by the achievement's id
    std::map<uint32_t, double> progress; ///< as far as it is known

    BOOST_DESCRIBE_CLASS(AchievmentsScreen, (TrainingScreen), (), (),
                         (grid, scrollView, itemTemplate, loadingBackgroundGO))
};

} // namespace ui::training
