#pragma once

#include "ui/training/ContentPicture.h"
#include "ui/training/DescViewUIProvider.h"
#include "ui/training/GameDifficultyLevelSelectorView.h"
#include "ui/training/MovingToggle.h"
#include "ui/training/SelectedGame.h"

namespace ui::training {

/// Everything that can be seen of a game's start screen.
class GameStartScreenUIManager : public engine::Component {
public:
    void OnPreShowSetGameInformation(const SelectedGame& selected);
    void OnPreHide();
    void SetAchieveInformation(int countAchieve); ///< new ones; 0 hides their badge

    bool isAutoShutdown() const { return movingToggle->toggle->Value(); }
    int GameTime() const { return gameTime; } ///< minutes
    void SetGameTime(int minutes);

    void ToggleOnChange(); ///< the time counts only with the automatic shutdown

private:
    /// Games have no levels to choose from at present.
    static std::vector<records::EDifficultyLevel> GetAvailableGameDifficultyLevels() { return {}; }
    void ShowRecommendedTime(const SelectedGame& selected);
    void ShowDescription(const SelectedGame& selected);
    void ShowTimer(const SelectedGame& selected);

    // Set by the scene.

    engine::Ref<ContentPicture> gameBunnerTexture;
    engine::Ref<widgets::Label> gameNameLabel, headerTitleLabel, recommendedGameTimeLabel;
    engine::Ref<DescViewUIProvider> descViewProvider;
    engine::Ref<engine::Object> timerTogleContainer; ///< whether the game ends by itself
    engine::Ref<engine::Object> timerInputFieldContainer; ///< and when
    engine::Ref<MovingToggle> movingToggle;
    engine::Ref<widgets::Label> selectedGameTimeLabel;
    engine::Ref<engine::Object> achieveNotifier;
    engine::Ref<widgets::Label> countAchieveLabel;
    engine::Ref<GameDifficultyLevelSelectorView> gameDifficultyLevelSelector;
    bool difficultySelectorEnabled = false;
    engine::Ref<engine::Object> deviceStatePanel; ///< shows while a device is remembered
    engine::Ref<widgets::Table> contentTable;
    engine::Ref<widgets::ScrollView> uiScrollView;

    int gameTime = 5;
    std::optional<uint32_t> methodologuId; ///< shown last: another one starts without the shutdown

    BOOST_DESCRIBE_CLASS(GameStartScreenUIManager, (Component), (ToggleOnChange), (),
                         (gameBunnerTexture, gameNameLabel, headerTitleLabel, recommendedGameTimeLabel,
                          descViewProvider, timerTogleContainer, timerInputFieldContainer, movingToggle,
                          selectedGameTimeLabel, achieveNotifier, countAchieveLabel, gameDifficultyLevelSelector,
                          difficultySelectorEnabled, deviceStatePanel, contentTable, uiScrollView))
};

} // namespace ui::training
