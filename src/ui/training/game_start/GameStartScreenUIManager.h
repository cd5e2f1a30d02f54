#pragma once

#include "ui/training/game_start/GameDifficultyLevelSelectorView.h"
#include "ui/training/game_start/MovingToggle.h"
#include "ui/training/page_parts/ContentPicture.h"
#include "ui/training/page_parts/DescViewUIProvider.h"
#include "ui/training/queries/SelectedGame.h"

namespace ui::training {

/// Shows a game on its start screen: image, description, playing time and the number of new achievements.
class GameStartScreenUIManager : public engine::Component {
public:
    void OnPreShowSetGameInformation(const SelectedGame& selected);
    void OnPreHide();
    void SetAchieveInformation(int countAchieve); ///< sets the number of new achievements; 0 hides the badge

    bool isAutoShutdown() const { return movingToggle->toggle->Value(); }
    int GameTime() const { return gameTime; } ///< time limit in minutes, used if isAutoShutdown() is true
    void SetGameTime(int minutes);

    /// Shows or hides the time limit. Called when the "Stop automatically" switch is toggled.
    void ToggleOnChange();

private:
    /// Games currently have no difficulty levels.
    static std::vector<records::EDifficultyLevel> GetAvailableGameDifficultyLevels() { return {}; }
    void ApplyRecommendedTime(const SelectedGame& selected);
    void ShowDescription(const SelectedGame& selected);
    void SetupTimeLimit(const SelectedGame& selected);

    // Set in the scene file.

    engine::Ref<ContentPicture> gameBunnerTexture;
    engine::Ref<widgets::Label> gameNameLabel, headerTitleLabel, recommendedGameTimeLabel;
    engine::Ref<DescViewUIProvider> descViewProvider;
    engine::Ref<engine::Object> timerTogleContainer; ///< contains the "Stop automatically" switch
    engine::Ref<engine::Object> timerInputFieldContainer; ///< contains the button that sets the time limit
    engine::Ref<MovingToggle> movingToggle;
    engine::Ref<widgets::Label> selectedGameTimeLabel;
    engine::Ref<engine::Object> achieveNotifier;
    engine::Ref<widgets::Label> countAchieveLabel;
    engine::Ref<GameDifficultyLevelSelectorView> gameDifficultyLevelSelector;
    bool difficultySelectorEnabled = false;
    /// Visible if the application remembers a sensor from an earlier connection.
    engine::Ref<engine::Object> deviceStatePanel;
    engine::Ref<widgets::Table> contentTable;
    engine::Ref<widgets::ScrollView> uiScrollView;

    int gameTime = 5;
    // Ids of the training method and the user when this screen last opened. If one of them is different the next time,
    // the "Stop automatically" switch is turned off.

    std::optional<uint32_t> methodologuId;
    std::string userId;

    BOOST_DESCRIBE_CLASS(GameStartScreenUIManager, (Component), (ToggleOnChange), (),
                         (gameBunnerTexture, gameNameLabel, headerTitleLabel, recommendedGameTimeLabel,
                          descViewProvider, timerTogleContainer, timerInputFieldContainer, movingToggle,
                          selectedGameTimeLabel, achieveNotifier, countAchieveLabel, gameDifficultyLevelSelector,
                          difficultySelectorEnabled, deviceStatePanel, contentTable, uiScrollView))
};

} // namespace ui::training
