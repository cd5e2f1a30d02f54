#include "ui/training/achievements/AchievementsScrollViewItem.h"

#include "engine/core/Format.h"
#include "engine/core/Rounding.h"
#include "ui/shell/texts/Texts.h"

namespace ui::training {

using shell::GetString;

void AchievementsScrollViewItem::Init(const records::AchieveDesc& desc) {
    progressMax = desc.progressMax;
    maxCount = desc.maxCount;
    badge->Show(desc.icId);
    achievementName->text = GetString(desc.nameId);
    achievementDesc->text = GetString(desc.descId);
    countsPoint->text = engine::Format(GetString("title_stat_achive_points"), desc.points);
    achievementProgress->GetObject().SetActive(false);
    numberCompletedPlace->SetActive(false);
    SetCompleted(false);
}

/// Shows the progress and the number of times that the achievement was completed. An achievement without a goal counts
/// as completed once.
void AchievementsScrollViewItem::UpdateItem(double progress) {
    const bool hasGoal = progressMax > 0;
    const int whole = engine::Truncate(progress);
    achievementProgress->GetObject().SetActive(true);
    achievementProgress->SetValue(hasGoal ? float(whole) / float(progressMax) : 1);
    int count = hasGoal ? engine::Truncate(progress / progressMax) : 1;
    if (maxCount != 0)
        count = std::min(count, maxCount);
    numberCompleted->text = std::to_string(count) + "x";
    numberCompletedPlace->SetActive(count >= 2);
    SetCompleted(!hasGoal || progress >= progressMax);
}

void AchievementsScrollViewItem::SetCompleted(bool isCompleted) {
    constexpr float faded = 0.4f;
    acceptedAchievement->SetActive(isCompleted);
    badge->Get<widgets::Image>()->SetAlpha(isCompleted ? 1 : faded);
    countsPoint->color = pointsLabel->color = isCompleted ? reachedColor : unreachedColor;
}

} // namespace ui::training
