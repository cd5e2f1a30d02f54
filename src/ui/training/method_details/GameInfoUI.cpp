#include "ui/training/method_details/GameInfoUI.h"

#include "framework/RuntimeAppContext.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/texts/Texts.h"
#include "widgets/Button.h"
#include "widgets/Palette.h"

namespace ui::training {

using records::GameInfoState;
using shell::BiofeedbackUISignals;

static std::string ButtonTextKey(GameInfoState state) {
    switch (state) {
    case GameInfoState::Installed:
        return "btn_game_select";
    case GameInfoState::NeedUpdate:
        return "btn_game_update";
    case GameInfoState::NotInstalled:
        break;
    }
    return "btn_game_download";
}

void GameInfoUI::SetData(const records::GameInfoEntry& game, bool isHighlighted) {
    gameInfoId = game.gameInfo->id;
    gameState = game.gameState;
    gameIcon->Show(game.gameInfo->icId);
    gameNameLabel->text = shell::GetString(game.gameInfo->nameId);
    buttonLabel->SetTextKey(ButtonTextKey(gameState));
    button->SetSprite(isHighlighted ? highlightedSprite : normalSprite);
    button->Get<widgets::Button>()->clicksOnEnter = isHighlighted;
    if (!isHighlighted && gameState == GameInfoState::NotInstalled)
        button->color = notInstalledColor;
    buttonLabel->color = isHighlighted ? engine::Color(1) : widgets::Palette::ColorLink;
}

void GameInfoUI::OnGameInfoEntryClick() {
    framework::RuntimeAppContext::Instance().SelectedGameInfoId = gameInfoId;
    BiofeedbackUISignals::Instance().MDS_DownloadButtonPressed.Raise();
}

void GameInfoUI::OnGameInfoButtonClick() {
    framework::RuntimeAppContext::Instance().SelectedGameInfoId = gameInfoId;
    auto& signals = BiofeedbackUISignals::Instance();
    if (gameState == GameInfoState::Installed)
        signals.MDS_SelectButtonPressed.Raise();
    else if (gameState == GameInfoState::NeedUpdate)
        signals.MDS_UpdateButtonPressed.Raise();
    else
        signals.MDS_DownloadButtonPressed.Raise();
}

} // namespace ui::training
