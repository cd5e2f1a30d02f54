#pragma once

#include "records/AchieveDesc.h"
#include "ui/training/page_parts/ContentPicture.h"
#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace ui::training {

/// A row with an achievement: its badge and the user's progress.
class AchievementsScrollViewItem : public engine::Component {
public:
    void Init(const records::AchieveDesc& desc); ///< shows no progress until UpdateItem() is called
    void UpdateItem(double progress);

private:
    void SetCompleted(bool isCompleted);

    // Set in the scene file.

    engine::Ref<ContentPicture> badge;
    engine::Ref<widgets::Label> achievementName, achievementDesc, countsPoint, pointsLabel;
    engine::Ref<widgets::Label> numberCompleted; ///< number of completions; hidden if it is 0 or 1
    engine::Ref<engine::Object> numberCompletedPlace;
    engine::Ref<engine::Object> acceptedAchievement; ///< visible if the achievement was completed
    engine::Ref<widgets::ProgressBar> achievementProgress;
    engine::Color reachedColor{1}, unreachedColor{1};

    int progressMax = 0;
    int maxCount = 0;

    BOOST_DESCRIBE_CLASS(AchievementsScrollViewItem, (Component), (), (),
                         (badge, achievementName, achievementDesc, countsPoint, pointsLabel, numberCompleted,
                          numberCompletedPlace, acceptedAchievement, achievementProgress, reachedColor, unreachedColor))
};

} // namespace ui::training
