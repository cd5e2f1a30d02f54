#pragma once

#include "records/GameInfoEntry.h"
#include "ui/training/ContentPicture.h"
#include "widgets/Label.h"

namespace ui::training {

/// A game on a method's page. Its button starts or downloads the game; a tap elsewhere on the tile opens the game's own
/// page.
class GameInfoUI : public engine::Component {
public:
    void SetData(const records::GameInfoEntry& game, bool standsOut); ///< `standsOut` highlights its button
    void OnHide() { gameIcon->Release(); }

    void OnGameInfoEntryClick();
    void OnGameInfoButtonClick();

private:
    bool Select(); ///< false if the screen doesn't accept actions

    // Set by the scene.

    engine::Ref<ContentPicture> gameIcon;
    engine::Ref<widgets::Label> gameNameLabel, buttonLabel;
    engine::Ref<widgets::Image> button;
    widgets::SpriteRef strongSprite, otherSprite; ///< of a highlighted and of a normal button
    engine::Color missingColor; ///< of a normal button if the game isn't installed

    uint32_t gameInfoId = 0;
    records::GameInfoState gameState = records::GameInfoState::NotInstalled;

    BOOST_DESCRIBE_CLASS(GameInfoUI, (Component), (OnGameInfoEntryClick, OnGameInfoButtonClick), (),
                         (gameIcon, gameNameLabel, buttonLabel, button, strongSprite, otherSprite, missingColor))
};

} // namespace ui::training
