#include "ui/training/game_download/GameSelectionScreenUIManager.h"

#include "cloud/content/ContentDataManager.h"
#include "devices/DeviceListManager.h"
#include "ui/shell/texts/ByteSizeText.h"
#include "ui/training/page_parts/TableHeight.h"

namespace ui::training {

using shell::GetString;

void GameSelectionScreenUIManager::OnPreShowSetGameInfo(const records::GameInfoEntry& game) {
    nameGame->text = headerTitleLabel->text = GetString(game.gameInfo->nameId);
    gameBunnerTexture->Show(game.gameInfo->icIdBig);
    const bool isComplete = game.gameState == records::GameInfoState::Installed;
    gameSizeLabel->GetObject().SetActive(!isComplete);
    if (!isComplete) {
        const auto [amount, unit] = shell::ByteSizeText(cloud::ContentDataManager::Instance()->GetSelectedGameSize());
        gameSizeLabel->text = amount + " " + unit;
    }
    deviceStatePanel->SetActive(devices::DeviceListManager::CheckAnyDeviceSaved());
    gameDescription->PreShow(game.gameDesc->descId, "title_method_more_text");
    RepositionContentTable();
}

void GameSelectionScreenUIManager::RepositionContentTable() {
    TableHeight::RepositionAll(*contentTable);
    uiScrollView->UpdatePosition();
}

} // namespace ui::training
