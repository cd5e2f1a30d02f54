#pragma once

#include "records/GameInfoEntry.h"
#include "ui/training/page_parts/ContentPicture.h"
#include "ui/training/page_parts/DescViewUIProvider.h"

namespace ui::training {

/// Shows a game's image and description, and its size before a download.
class GameSelectionScreenUIManager : public engine::Component {
public:
    void OnPreShowSetGameInfo(const records::GameInfoEntry& game);
    void OnPreHide() { gameBunnerTexture->Release(); }
    void RepositionContentTable();

private:
    // These members are set in the scene file.

    engine::Ref<ContentPicture> gameBunnerTexture;
    engine::Ref<widgets::Label> nameGame, headerTitleLabel, gameSizeLabel;
    engine::Ref<DescViewUIProvider> gameDescription;
    /// Visible if the application remembers a sensor from an earlier connection.
    engine::Ref<engine::Object> deviceStatePanel;
    engine::Ref<widgets::Table> contentTable;
    engine::Ref<widgets::ScrollView> uiScrollView;

    BOOST_DESCRIBE_CLASS(GameSelectionScreenUIManager, (Component), (), (),
                         (gameBunnerTexture, nameGame, headerTitleLabel, gameSizeLabel, gameDescription,
                          deviceStatePanel, contentTable, uiScrollView))
};

} // namespace ui::training
