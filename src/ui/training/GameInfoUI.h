#pragma once

#include "records/GameInfoEntry.h"
#include "ui/training/ContentPicture.h"
#include "widgets/Label.h"

namespace ui::training {

/// A game on the method's page. Its button plays or fetches it, the rest leads to the game's own page.
class GameInfoUI : public engine::Component {
public:
    void SetData(const records::GameInfoEntry& game, bool standsOut); ///< its button, among those of the others
    void OnHide() { gameIcon->Release(); }

    void OnGameInfoEntryClick();
    void OnGameInfoButtonClick();

private:
    bool Select(); ///< false while the screen takes nothing

    // Set by the scene.

    engine::Ref<ContentPicture> gameIcon;
    engine::Ref<widgets::Label> gameNameLabel, buttonLabel;
    engine::Ref<widgets::Image> button;
    widgets::SpriteRef strongSprite, otherSprite; ///< of the button
    engine::Color missingColor; ///< of the other one, for a game that isn't on the phone yet

    uint32_t gameInfoId = 0;
    records::GameInfoState gameState = records::GameInfoState::NotInstalled;

    BOOST_DESCRIBE_CLASS(GameInfoUI, (Component), (OnGameInfoEntryClick, OnGameInfoButtonClick), (),
                         (gameIcon, gameNameLabel, buttonLabel, button, strongSprite, otherSprite, missingColor))
};

} // namespace ui::training
