#include "ui/training/method_details/MethodsDetailScreenUIManager.h"

#include "cloud/content/ContentDataManager.h"
#include "devices/DeviceListManager.h"
#include "engine/core/Format.h"
#include "engine/core/Text.h"
#include "engine/scene/World.h"
#include "framework/RuntimeAppContext.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/method_details/MethodProgress.h"
#include "ui/training/page_parts/TableHeight.h"

namespace ui::training {

using shell::GetString;
using shell::GetStringOr;

void MethodsDetailScreenUIManager::OnPreShow() {
    auto* content = cloud::ContentDataManager::Instance();
    ResetScreenValues();
    SetInfoUpdating(false);
    DestroyGameInfoUIItems();
    if (auto method = content ? content->GetSelectedMethodology() : nullptr)
        ShowMethod(*method);
    deviceStatePanel->SetActive(devices::DeviceListManager::CheckAnyDeviceSaved());
    TableHeight::RepositionAll(*contentTable);
    uiScrollView->UpdatePosition();
}

void MethodsDetailScreenUIManager::ShowMethod(const records::Methodology& method) {
    methodBannerTexture->Show(method.icId);
    const std::string name = GetString(method.nameId);
    methodNameLabel->text = (engine::Utf16Length(name) > MAX_METHOD_NAME_LENGTH ? "\n" : "") + name;
    headerTitleLabel->text = name;
    methodDescriptionLabel->text = GetString(method.descId);
    CreateGameInfoUIItems(method.id);
    // This must be the last step, because it lays out the page.
    descViewProvider->PreShow(method.descFullyId, "title_method_more_text");
}

void MethodsDetailScreenUIManager::OnPreHide() {
    methodBannerTexture->Release();
    for (auto& tile : gameInfoUIs)
        if (tile)
            tile->OnHide();
}

void MethodsDetailScreenUIManager::SaveScrollPosition() {
    framework::RuntimeAppContext::Instance().MethodPageScroll = uiScrollView->ScrolledDistance();
}

void MethodsDetailScreenUIManager::RestoreScrollPosition() {
    const float savedDistance = framework::RuntimeAppContext::Instance().MethodPageScroll;
    // Round the movement, because even the smallest one ends the page's alignment with its beginning.
    uiScrollView->MoveRelative(std::round(savedDistance - uiScrollView->ScrolledDistance()));
}

void MethodsDetailScreenUIManager::SetInfo(const records::ScoreMethod& score) {
    levelLabel->text = engine::Format(GetString("title_method_level_value"), score.methodLevel);
    levelProgress->SetProgress(float(MethodProgress::LevelPercent(score)) * 0.01f);
    levelLost->text =
        engine::Format(GetString("title_method_progress_remained"), MethodProgress::PointsToNextLevel(score));
    gameCount->text = std::to_string(score.sessionCount);
    bestscore->text = std::to_string(score.bestScore);
    fullTime->text = MethodProgress::TimeText(score.sessionsTime, GetStringOr("method_full_time_format", "HH:mm:ss"));
}

void MethodsDetailScreenUIManager::ResetScreenValues() {
    levelProgress->ClearProgress();
    levelLabel->text = levelLost->text = "";
    gameCount->text = fullTime->text = bestscore->text = "–";
}

void MethodsDetailScreenUIManager::ShowScoreReadError() {
    levelLost->text = GetString("backend_error_DatabaseRead");
}

void MethodsDetailScreenUIManager::CreateGameInfoUIItems(uint32_t methodId) {
    auto& games = cloud::ContentDataManager::Instance()->GameInfoEntries();
    if (!games.contains(methodId)) {
        engine::Log::Info(engine::Format("[MethodsDetailScreenUIManager][CreateGameInfoUIItems] not found gameInfos "
                                         "list for method (id = {0})",
                                         methodId));
        return;
    }
    // Highlight the first installed game, or the first game if none is installed.
    auto isHere = [](const records::GameInfoEntry& game) {
        return game.gameState != records::GameInfoState::NotInstalled;
    };
    const auto here = std::ranges::find_if(games[methodId], isHere);
    const auto first = here == games[methodId].end() ? games[methodId].begin() : here;
    for (auto& game : games[methodId]) {
        auto& tile = *engine::World::Get().Instantiate(*gameTemplate, &gamesGrid->GetObject()).Get<GameInfoUI>();
        tile.SetData(game, &game == &*first);
        gameInfoUIs.push_back(&tile);
    }
}

void MethodsDetailScreenUIManager::DestroyGameInfoUIItems() {
    for (auto& tile : gameInfoUIs)
        if (tile)
            tile->GetObject().Destroy();
    gameInfoUIs.clear();
}

} // namespace ui::training
