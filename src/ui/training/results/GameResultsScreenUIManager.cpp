#include "ui/training/results/GameResultsScreenUIManager.h"

#include "engine/core/Format.h"
#include "engine/scene/World.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/page_parts/TableHeight.h"
#include "ui/training/results/AchieveResultGameScrollItem.h"

namespace ui::training {

using shell::GetString;
using shell::GetStringOr;

void GameResultsScreenUIManager::UpdateInformation(const std::string& NameGame, const engine::DateTime& start,
                                                   int Perfect, int Good, int64_t GameTime) {
    const int Bad = std::max(100 - Perfect - Good, 0); // `Perfect + Good` can be 101, because both are rounded
    auto& culture = framework::SLocalizationManager::Instance().CurrentCultureInfo();
    Name->text = engine::Format(GetString("game_name_format"), NameGame);
    Date->text = start.Format(GetStringOr("game_result_date_format", "MMM dd, yyyy"), culture);
    Time->text = start.Format(GetStringOr("game_result_time_format", "HH:mm"), culture);
    GameTimeLabel->text = TimeText(GameTime);
    PerfectPercentLabel->text = std::to_string(Perfect) + "%";
    PerfectProgressLabel->text = engine::Format(GetString("title_stat_zone_green"), Perfect);
    GoodProgressLabel->text = engine::Format(GetString("title_stat_zone_orange"), Good);
    BadProgressLabel->text = engine::Format(GetString("title_stat_zone_red"), Bad);
    scoreLabel->text = GetString(ScoreTextKey(Perfect, Good, Bad));
    UpdateRing(Perfect, Good, Bad);
    UpdateStars(Perfect);
    TableHeight::RepositionAll(*contentTable);
}

std::string GameResultsScreenUIManager::TimeText(int64_t milliseconds) {
    return engine::DateTime::FromUnixMs(milliseconds).Format("HH:mm:ss");
}

/// Draws the three percentages as arcs of the doughnut chart, with a small gap between them.
void GameResultsScreenUIManager::UpdateRing(int Perfect, int Good, int Bad) {
    constexpr float gap = 0.005f;
    auto place = [](widgets::Image& zone, int before, int share) {
        zone.GetTransform().SetLocalEuler({0, 0, float(before * 360 / -100 + 90)});
        zone.fillAmount = float(share) / 100 - gap;
    };
    place(*BadProgressTexture, 0, Bad);
    place(*GoodProgressTexture, Bad, Good);
    place(*PerfectProgressTexture, Bad + Good, Perfect);
}

int GameResultsScreenUIManager::StarCount(int Perfect) {
    return Perfect >= 50 ? 3 : Perfect >= 25 ? 2 : Perfect >= 5 ? 1 : 0;
}

void GameResultsScreenUIManager::UpdateStars(int Perfect) {
    constexpr engine::Color gold{1, 0.8078431f, 0.04705882f, 1}, grey{0.8f, 0.8f, 0.8f, 1};
    const int count = StarCount(Perfect);
    if (count == 0)
        return;
    Star1->color = gold;
    Star2->color = count > 1 ? gold : grey;
    Star3->color = count > 2 ? gold : grey;
}

std::string GameResultsScreenUIManager::ScoreTextKey(int Perfect, int Good, int Bad) {
    if (Perfect < 0)
        return "title_stat_good_continue";
    if (Perfect < 30)
        return Good < 50 ? "title_stat_result_1" : "title_stat_result_2";
    if (Perfect < 50)
        return Bad < 50 ? "title_stat_result_3" : "title_stat_result_4";
    if (Perfect < 65)
        return "title_stat_result_5";
    if (Perfect < 80)
        return "title_stat_result_6";
    return Perfect < 91 ? "title_stat_result_7" : "title_stat_result_8";
}

void GameResultsScreenUIManager::UpdateAchieveList(const std::vector<records::AchieveResultData>& achieves) {
    achieveGrid->GetObject().DestroyChildren();
    achieveGrid->GetObject().SetActive(!achieves.empty());
    for (auto& achieve : achieves)
        engine::World::Get()
            .Instantiate(*achieveItem, &achieveGrid->GetObject())
            .Get<AchieveResultGameScrollItem>()
            ->Init(achieve);
    TableHeight::RepositionAll(*contentTable);
    achieveScrollView->UpdatePosition();
}

/// If `updating` is true, the achievements are still loading: shows a spinner instead of the widgets below them.
void GameResultsScreenUIManager::SetInfoUpdating(bool updating) {
    achieveloadingBackgroundGO->SetActive(updating);
    belowAchievements->SetActive(!updating);
    contentTable->Reposition();
}

void GameResultsScreenUIManager::ShowChartsLoadingBriefly(const records::StatisticChart* main,
                                                          const records::StatisticChart* additional) {
    if (!main && !additional)
        return;
    deviceValueChartsContainer->Init(achieveScrollView.Get(), nullptr);
    deviceValueChartsContainer->ShowLoadingFor(main ? main->id : "", additional ? additional->id : "");
    UpdateChartsVisibility();
    StartRoutine(HideChartsLater());
}

engine::Routine GameResultsScreenUIManager::HideChartsLater() {
    co_await engine::Seconds(1);
    OnHide();
    achieveScrollView->UpdatePosition();
}

void GameResultsScreenUIManager::OnHide() {
    deviceValueChartsContainer->Deinint();
    UpdateChartsVisibility();
}

void GameResultsScreenUIManager::UpdateChartsVisibility() {
    deviceValueChartsContainer->GetObject().SetActive(deviceValueChartsContainer->IsShownOrLoading());
    contentTable->Reposition();
}

} // namespace ui::training
