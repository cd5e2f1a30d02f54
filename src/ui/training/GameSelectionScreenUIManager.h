#pragma once

#include "records/GameInfoEntry.h"
#include "ui/training/ContentPicture.h"
#include "ui/training/DescViewUIProvider.h"

namespace ui::training {

/// Shows a game before its download: image, description and size.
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
    engine::Ref<engine::Object> deviceStatePanel; ///< visible if the list of saved sensors isn't empty
    engine::Ref<widgets::Table> contentTable;
    engine::Ref<widgets::ScrollView> uiScrollView;

    BOOST_DESCRIBE_CLASS(GameSelectionScreenUIManager, (Component), (), (),
                         (gameBunnerTexture, nameGame, headerTitleLabel, gameSizeLabel, gameDescription,
                          deviceStatePanel, contentTable, uiScrollView))
};

} // namespace ui::training
