#include "ui/training/game_start/GameStartScreenUIManager.h"

#include "cloud/auth/AuthManager.h"
#include "devices/DeviceListManager.h"
#include "engine/core/Format.h"
#include "engine/core/Rounding.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/page_parts/TableHeight.h"

namespace ui::training {

using shell::GetString;

void GameStartScreenUIManager::OnPreShowSetGameInformation(const SelectedGame& selected) {
    auto& game = *selected.game.gameInfo;
    gameBunnerTexture->Show(game.icIdBig);
    headerTitleLabel->text = GetString(game.nameId);
    gameNameLabel->text = headerTitleLabel->text;
    gameDifficultyLevelSelector->Init(GetAvailableGameDifficultyLevels());
    if (difficultySelectorEnabled)
        gameDifficultyLevelSelector->Show();
    else
        gameDifficultyLevelSelector->Hide();
    ApplyRecommendedTime(selected);
    ShowDescription(selected);
    SetupTimeLimit(selected);
    movingToggle->SetDeviceColor();
    deviceStatePanel->SetActive(devices::DeviceListManager::CheckAnyDeviceSaved());
    SetAchieveInformation(0);
    TableHeight::RepositionAll(*contentTable);
    uiScrollView->UpdatePosition();
}

void GameStartScreenUIManager::ApplyRecommendedTime(const SelectedGame& selected) {
    double seconds = selected.game.gameDesc->recommendedGameTime;
    if (seconds < 0)
        seconds = selected.method->defaultTime;
    recommendedGameTimeLabel->GetObject().SetActive(seconds > 0);
    if (seconds <= 0)
        return;
    SetGameTime(engine::Truncate(seconds / 60));
    recommendedGameTimeLabel->text =
        engine::Format("{0} {1} {2}", GetString("title_recommended_play_time"), gameTime, GetString("title_min"));
}

void GameStartScreenUIManager::ShowDescription(const SelectedGame& selected) {
    const bool hasTime = recommendedGameTimeLabel->GetObject().IsActive();
    descViewProvider->PreShow(selected.game.gameDesc->descId, "title_method_more_text",
                              [hasTime](bool isLong, int previewMax, int length) {
                                  constexpr int inPlaceOfTime = 100;
                                  const int shown = hasTime ? previewMax : previewMax + inPlaceOfTime;
                                  return isLong ? std::min(shown, length) : length;
                              });
}

void GameStartScreenUIManager::SetupTimeLimit(const SelectedGame& selected) {
    const bool canEnd = selected.game.gameDesc->IsTimerEnabled;
    timerTogleContainer->SetActive(canEnd);
    const std::string user = cloud::AuthManager::Instance()->UserId();
    if (!canEnd || methodologuId != selected.method->id || userId != user)
        movingToggle->toggle->SetValueSilently(false);
    if (!canEnd)
        engine::Log::Info("[GameStartScreenUIManager] GameTimer disabled");
    methodologuId = selected.method->id;
    userId = user;
    ToggleOnChange();
}

void GameStartScreenUIManager::ToggleOnChange() {
    timerInputFieldContainer->SetActive(isAutoShutdown());
    TableHeight::RepositionAll(*contentTable);
    uiScrollView->UpdatePosition();
}

void GameStartScreenUIManager::SetGameTime(int minutes) {
    gameTime = minutes;
    selectedGameTimeLabel->text = engine::Format("{0} {1}", minutes, GetString("title_min"));
}

void GameStartScreenUIManager::SetAchieveInformation(int countAchieve) {
    achieveNotifier->SetActive(countAchieve > 0);
    countAchieveLabel->text = std::to_string(countAchieve);
}

void GameStartScreenUIManager::OnPreHide() {
    gameDifficultyLevelSelector->Hide();
    gameBunnerTexture->Release();
}

} // namespace ui::training
