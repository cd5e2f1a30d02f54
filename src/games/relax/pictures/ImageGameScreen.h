#pragma once

#include "games/relax/pictures/FImageGameItem.h"
#include "games/relax/pictures/ImageGameSettingsDialog.h"
#include "widgets/Image.h"
#include "widgets/ProgressBar.h"

namespace games::relax {

class RelaxImageGameMode;

/// Shows the pictures and the time left for them, and reports the user's choices. Pauses the game while a dialog is
/// open.
class ImageGameScreen : public engine::Component {
public:
    engine::Event<> OnSkipClicked, OnDoneClicked, OnGameRestartClick, OnGameExitClick;
    engine::Event<bool> OnMusicSelectedChanged;
    engine::Event<int> OnNewLevelSelected;
    /// Raised when the user taps the game, but no button. They may have tapped what they have found in the picture, so
    /// the scene can point out the Done button.
    engine::Event<> onTapBesideButtons;

    engine::Ref<engine::Object> gamePanel;
    engine::Ref<widgets::ProgressBar> timeSlider;
    engine::Ref<widgets::Image> timeSliderForeground;
    /// Slider colours for the shortest and longest time per picture.
    engine::Color timeMinColor{1, 0, 0, 1}, timeMaxColor{0, 1, 0, 1};
    engine::Ref<widgets::Image> leftImg, centerImg, rightImg;
    engine::Ref<widgets::Widget> pictures; ///< parent of the images; fades out and in when they change
    engine::Ref<widgets::Button> exitBtn, settingsBtn, skipBtn, doneBtn, muteButton;
    engine::Ref<widgets::Image> muteImage;
    widgets::SpriteRef muteOnSprite, muteOffSprite;
    engine::Ref<ImageGameSettingsDialog> gameSettingsDialog;

    void Init(RelaxImageGameMode& mode);
    int SelectedLevelIndex() const { return gameSettingsDialog->SelectedLevelI(); }
    bool IsDialogOpen() const { return gameSettingsDialog->IsShown(); }
    void SelectLevelWithoutNotify(int index) { gameSettingsDialog->SelectLevelWithoutNotify(index); }
    /// Sets the position and the colour of the time slider. Both values are from 0 to 1. `colorPercent` selects a
    /// colour between timeMinColor and timeMaxColor.
    void SetTimerValue(float percent, float colorPercent);
    void SetInGameUIEnabled(bool value) { gamePanel->SetActive(value); }
    void SetMusicSelected(bool value) { gameSettingsDialog->MusicToggle->SetValueSilently(value); }
    /// Fades to a new picture. Done, Skip and the timer are inactive until the new picture is visible. If
    /// `isLastMissed` is true, the previous picture darkens first, because its time has run out.
    void SetGameItem(const FImageGameItem& item, bool isLastMissed);
    bool IsChangingPictures() const { return isChangingPictures; }
    void SetSkipButtonVisible(bool value) { skipBtn->GetObject().SetActive(value); }

    void ShowSettingsDialog();
    void ShowSetLevelDialog(engine::Callback<> onAccept);
    void ShowLevelEndDialog();
    void ShowGameEndDialog();
    void ShowGameExitDialog();
    /// Closes the open dialog. Returns false if there is none, or if the user must choose one of its buttons.
    bool CloseDialog();

    void OnFrame(float) override;

private:
    void Ask(bool mustBeAnswered);
    void Subscribe();
    engine::Routine ChangePictures(FImageGameItem item, bool isLastMissed);
    engine::Routine DimPictures();
    void ShowPictures(const FImageGameItem& item);
    static void Show(widgets::Image& image, bool on, const std::string& picture);
    void RaiseUnlessChangingPictures(engine::Event<>& choice);
    void OnMusicToggled();
    void OnMute();
    void ShowSoundState();
    void OnSettingsClosed();
    void StartSelectedLevel() { OnNewLevelSelected(SelectedLevelIndex()); }
    void ResumeGame();

    engine::Ref<RelaxImageGameMode> gameMode;
    engine::RoutineHandle change;
    bool isChangingPictures = false;
    bool needsAnswer = false; ///< true if the open dialog can only be closed with its buttons, not with the Back key
    int levelAtOpening = 0; ///< level that was selected when the settings were opened

    BOOST_DESCRIBE_CLASS(ImageGameScreen, (Component),
                         (gamePanel, timeSlider, timeSliderForeground, timeMinColor, timeMaxColor, leftImg, centerImg,
                          rightImg, pictures, exitBtn, settingsBtn, skipBtn, doneBtn, muteButton, muteImage,
                          muteOnSprite, muteOffSprite, gameSettingsDialog, onTapBesideButtons),
                         (), ())
};

} // namespace games::relax
