#pragma once

#include "records/GameInfoEntry.h"
#include "ui/training/page_parts/ContentPicture.h"
#include "widgets/Label.h"

namespace ui::training {

/// A tile in a training method's list of games. If the game is installed, the tile's button opens the start screen,
/// otherwise the download screen. A tap beside the button always opens the download screen.
class GameInfoUI : public engine::Component {
public:
    /// Shows the name and icon of `game` in this tile. `isHighlighted` applies to the tile's button.
    void SetData(const records::GameInfoEntry& game, bool isHighlighted);
    void OnHide() { gameIcon->Release(); }

    void OnGameInfoEntryClick();
    void OnGameInfoButtonClick();

private:
    // Set in the scene file.

    engine::Ref<ContentPicture> gameIcon;
    engine::Ref<widgets::Label> gameNameLabel, buttonLabel;
    engine::Ref<widgets::Image> button;
    widgets::SpriteRef highlightedSprite, normalSprite; ///< backgrounds of the button
    engine::Color notInstalledColor; ///< colour of a normal button whose game isn't installed

    uint32_t gameInfoId = 0;
    records::GameInfoState gameState = records::GameInfoState::NotInstalled;

    BOOST_DESCRIBE_CLASS(GameInfoUI, (Component), (OnGameInfoEntryClick, OnGameInfoButtonClick), (),
                         (gameIcon, gameNameLabel, buttonLabel, button, highlightedSprite, normalSprite,
                          notInstalledColor))
};

} // namespace ui::training
