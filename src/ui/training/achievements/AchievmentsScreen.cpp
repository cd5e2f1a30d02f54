#include "ui/training/achievements/AchievmentsScreen.h"

#include "cloud/content/ContentDataManager.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/Format.h"
#include "engine/scene/World.h"
#include "framework/ApplicationSignals.h"
#include "framework/StatisticUtils.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/achievements/NewAchievements.h"

namespace ui::training {

using framework::StatisticUtils;
using shell::GetString;
using Sessions = std::vector<records::ScoreSession>;

static std::vector<records::AchieveDesc> AchievementsOf(const SelectedGame& selected) {
    return cloud::ContentDataManager::Instance()->GetAchievement(selected.game.gameInfo->id, selected.method->id);
}

void AchievmentsScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    progress.clear();
    TrainingScreen::Show(moveFromScreenSide);
    LoadScoreGameList();
}

void AchievmentsScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    scores.Stop();
    TrainingScreen::Hide(moveToScreenSide);
}

void AchievmentsScreen::Fill() {
    for (auto& [id, item] : scrollViewItems)
        if (item)
            item->GetObject().Destroy();
    scrollViewItems.clear();
    if (auto selected = SelectedGame::Find()) {
        methodLabel->text = engine::Format(GetString("title_achieve_method"), GetString(selected->method->nameId));
        for (auto& desc : AchievementsOf(*selected)) {
            auto& row = engine::World::Get().Instantiate(*itemTemplate, &grid->GetObject());
            row.SetName(std::to_string(desc.id));
            row.Get<AchievementsScrollViewItem>()->Init(desc);
            scrollViewItems[desc.id] = row.Get<AchievementsScrollViewItem>();
        }
    }
    ShowProgress();
}

void AchievmentsScreen::ShowProgress() {
    for (auto& [id, value] : progress)
        if (auto found = scrollViewItems.find(id); found != scrollViewItems.end())
            found->second->UpdateItem(value);
    grid->Reposition();
    scrollView->UpdatePosition();
}

void AchievmentsScreen::LoadScoreGameList() {
    SetInfoUpdating(true);
    scores.Start([this](const ScoreRequest::Scores& list) { GetScoreGameListCompleted(list); },
                 [this] { ReadScoreGameListFaulted(); });
}

void AchievmentsScreen::GetScoreGameListCompleted(const ScoreRequest::Scores& list) {
    if (auto selected = SelectedGame::Find()) {
        auto* score = ScoreRequest::Find(list, selected->method->id, selected->game.gameInfo->id);
        static const Sessions none;
        const Sessions& sessions = score ? score->gameScoreLst : none;
        for (auto& desc : AchievementsOf(*selected))
            progress[desc.id] = StatisticUtils::GetScoreAchieveTop(sessions, desc.id).progress;
        SetSeen(*selected, sessions);
    }
    ShowProgress();
    SetInfoUpdating(false);
}

void AchievmentsScreen::SetSeen(const SelectedGame& selected, const Sessions& sessions) {
    auto* saved = cloud::PersistentDataManager::Instance()->AppContextData();
    if (!saved)
        return;
    auto seen = saved->AchieveSeen();
    for (auto& achieve : FindReachedAchievements(sessions))
        seen.SetSeen(selected.method->id, selected.game.gameInfo->id, int32_t(achieve.achieveId));
    engine::RunGuarded("[AchievmentsScreen] Achievements can't be saved as seen", [&] { saved->SetAchieveSeen(seen); });
}

void AchievmentsScreen::ReadScoreGameListFaulted() {
    SetInfoUpdating(false);
    ShowReadError("backend_error_DatabaseRead");
}

void AchievmentsScreen::SetInfoUpdating(bool isUpdating) {
    loadingBackgroundGO->SetActive(isUpdating);
    scrollView->GetObject().SetActive(!isUpdating);
}

void AchievmentsScreen::OnBackPressed() {
    framework::ApplicationSignals::Instance().AppBack.Raise();
}

} // namespace ui::training
