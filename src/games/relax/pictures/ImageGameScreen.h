#pragma once

#include "games/relax/pictures/FImageGameItem.h"
#include "games/relax/pictures/ImageGameSettingsDialog.h"
#include "widgets/Image.h"
#include "widgets/ProgressBar.h"

namespace games::relax {

class RelaxImageGameMode;

/// Shows the pictures and the time left for them, and reports the user's choices. Its questions pause the game.
class ImageGameScreen : public engine::Component {
public:
    engine::Event<> OnSkipClicked, OnDoneClicked, OnGameRestartClick, OnGameExitClick;
    engine::Event<bool> OnMusicSelectedChanged;
    engine::Event<int> OnNewLevelSelected;

    engine::Ref<engine::Object> gamePanel;
    engine::Ref<widgets::ProgressBar> timeSlider;
    engine::Ref<widgets::Image> timeSliderForeground;
    /// Colours of the slider for the shortest and the longest time per picture.
    engine::Color timeMinColor{1, 0, 0, 1}, timeMaxColor{0, 1, 0, 1};
    engine::Ref<widgets::Image> leftImg, centerImg, rightImg;
    engine::Ref<widgets::Widget> pictures; ///< parent of the images; fades out and in when they change
    engine::Ref<widgets::Button> exitBtn, settingsBtn, skipBtn, doneBtn, muteButton;
    engine::Ref<widgets::Image> muteImage;
    widgets::SpriteRef muteOnSprite, muteOffSprite;
    engine::Ref<ImageGameSettingsDialog> gameSettingsDialog;

    void Init(RelaxImageGameMode& mode);
    int SelectedLevelIndex() const { return gameSettingsDialog->SelectedLevelI(); }
    bool IsAsking() const { return gameSettingsDialog->IsShown(); }
    void SelectLevelWithoutNotify(int index) { gameSettingsDialog->SelectLevelWithoutNotify(index); }
    void SetTimerValue(float percent, float colorPercent); ///< both values are 0 to 1
    void SetInGameUIEnabled(bool value) { gamePanel->SetActive(value); }
    void SetMusicSelected(bool value) { gameSettingsDialog->MusicToggle->SetValueSilently(value); }
    /// Fades to a new picture. Done, Skip and the timer are inactive until the new picture is visible. If the last
    /// picture was missed, it darkens first.
    void SetGameItem(const FImageGameItem& item, bool isLastMissed);
    bool IsChanging() const { return isChanging; }
    void SetSkipEnabled(bool value) { skipBtn->GetObject().SetActive(value); }

    void ShowSettingsDialog();
    void ShowSetLevelDialog(engine::Callback<> onAccept);
    void ShowLevelEndDialog();
    void ShowGameEndDialog();
    void ShowGameExitDialog();
    bool CloseQuestion(); ///< closes an open question; returns false if there is none, or if it needs an answer

private:
    void Ask(bool mustBeAnswered);
    void Subscribe();
    engine::Routine ChangePictures(FImageGameItem item, bool isLastMissed);
    engine::Routine DimPictures();
    void ShowPictures(const FImageGameItem& item);
    static void Show(widgets::Image& image, bool on, const std::string& picture);
    void TellIfShown(engine::Event<>& choice);
    void OnMusicToggled();
    void OnMute();
    void OnSettingsClosed();
    void ChooseLevel() { OnNewLevelSelected(SelectedLevelIndex()); }
    void GoOn();

    engine::Ref<RelaxImageGameMode> gameMode;
    engine::RoutineHandle change;
    bool isChanging = false;
    bool needsAnswer = false; ///< true if the open question can't be closed without an answer
    int levelAtOpening = 0; ///< selected level when the settings were opened

    BOOST_DESCRIBE_CLASS(ImageGameScreen, (Component),
                         (gamePanel, timeSlider, timeSliderForeground, timeMinColor, timeMaxColor, leftImg, centerImg,
                          rightImg, pictures, exitBtn, settingsBtn, skipBtn, doneBtn, muteButton, muteImage,
                          muteOnSprite, muteOffSprite, gameSettingsDialog),
                         (), ())
};

} // namespace games::relax
