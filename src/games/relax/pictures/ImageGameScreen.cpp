#include "games/relax/pictures/ImageGameScreen.h"

#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/host/Input.h"
#include "framework/texts/GetString.h"
#include "game_host/screen/QuitNoteText.h"
#include "games/relax/pictures/RelaxImageGameMode.h"
#include "widgets/InputRouter.h"
#include "widgets/ReadingPause.h"

namespace games::relax {

using framework::GetString;

static constexpr float fadeTime = 0.5f; ///< duration of a fade-out or a fade-in, in seconds
static constexpr float dimTime = 0.6f; ///< seconds that a picture takes to darken after its time has run out

void ImageGameScreen::Init(RelaxImageGameMode& mode) {
    gameMode = &mode;
    gameSettingsDialog->Hide();
    SelectLevelWithoutNotify(0);
    SetTimerValue(0, 1);
    pictures->color.a = 0;
    gameSettingsDialog->SetLevelsNames(
        {GetString("image_level_label_1"), GetString("image_level_label_2"), GetString("image_level_label_3")});
    Subscribe();
    ShowSoundState();
}

void ImageGameScreen::Subscribe() {
    exitBtn->onClick.Add({this, &ImageGameScreen::ShowGameExitDialog});
    settingsBtn->onClick.Add({this, &ImageGameScreen::ShowSettingsDialog});
    skipBtn->onClick.Add({this, [this] { RaiseUnlessChangingPictures(OnSkipClicked); }});
    doneBtn->onClick.Add({this, [this] { RaiseUnlessChangingPictures(OnDoneClicked); }});
    if (muteButton)
        muteButton->onClick.Add({this, &ImageGameScreen::OnMute});
    gameSettingsDialog->MusicToggle->onChange.Add({this, &ImageGameScreen::OnMusicToggled});
    gameMode->onMutedByUserChanged.Add({this, &ImageGameScreen::ShowSoundState});
    gameMode->OnLevelEnd.Add({this, &ImageGameScreen::ShowLevelEndDialog});
    gameMode->OnGameEnd.Add({this, &ImageGameScreen::ShowGameEndDialog});
}

void ImageGameScreen::SetTimerValue(float percent, float colorPercent) {
    timeSliderForeground->color = engine::Lerp(timeMinColor, timeMaxColor, std::clamp(colorPercent, 0.f, 1.f));
    timeSlider->SetValue(percent);
}

void ImageGameScreen::OnFrame(float) {
    if (!gameMode || gameMode->IsMenuPaused() || !gamePanel->IsActive())
        return;
    for (const auto& touch : engine::Input::Get().Touches())
        if (touch.phase == engine::TouchPhase::Began && !widgets::InputRouter::ObjectAt(touch.position))
            RaiseUnlessChangingPictures(onTapBesideButtons);
}

/// Ignores taps while the picture changes, because the user hasn't seen the new one yet.
void ImageGameScreen::RaiseUnlessChangingPictures(engine::Event<>& choice) {
    if (!isChangingPictures)
        choice();
}

void ImageGameScreen::SetGameItem(const FImageGameItem& item, bool isLastMissed) {
    change.Stop();
    change = StartRoutine(ChangePictures(item, isLastMissed));
}

engine::Routine ImageGameScreen::DimPictures() {
    const engine::Color dusk(0.35f, 0.38f, 0.6f, 1);
    for (float light = 1; light > 0; co_await engine::NextFrame()) {
        light = std::max(light - engine::Clock::Get().Delta() / dimTime, 0.f);
        for (auto& image : {leftImg, centerImg, rightImg})
            image->color = engine::Lerp(dusk, engine::Color(1), light);
    }
}

engine::Routine ImageGameScreen::ChangePictures(FImageGameItem item, bool isLastMissed) {
    isChangingPictures = true;
    if (isLastMissed)
        co_await DimPictures();
    float& alpha = pictures->color.a;
    for (; alpha > 0; co_await engine::NextFrame())
        alpha = std::max(alpha - engine::Clock::Get().Delta() / fadeTime, 0.f);
    ShowPictures(item);
    for (; alpha < 1; co_await engine::NextFrame())
        alpha = std::min(alpha + engine::Clock::Get().Delta() / fadeTime, 1.f);
    isChangingPictures = false;
}

void ImageGameScreen::ShowPictures(const FImageGameItem& item) {
    const bool isPair = !item.Left.empty() && !item.Right.empty();
    Show(*leftImg, isPair, item.Left);
    Show(*rightImg, isPair, item.Right);
    Show(*centerImg, !isPair, item.Left.empty() ? item.Right : item.Left);
}

void ImageGameScreen::Show(widgets::Image& image, bool on, const std::string& picture) {
    image.GetObject().SetActive(on);
    image.color = engine::Color(1);
    image.SetTexture(on ? engine::TextureRef::FromText(picture) : nullptr);
}

void ImageGameScreen::OnMusicToggled() {
    OnMusicSelectedChanged(gameSettingsDialog->MusicToggle->Value());
}

void ImageGameScreen::OnMute() {
    gameMode->SetMutedByUser(!gameMode->IsMutedByUser());
}

/// Updates the mute button and the switch in the settings, because both control the same state.
void ImageGameScreen::ShowSoundState() {
    if (muteImage)
        muteImage->SetSprite(gameMode->IsMutedByUser() ? muteOnSprite : muteOffSprite);
    SetMusicSelected(!gameMode->IsMutedByUser());
}

void ImageGameScreen::Ask(bool mustBeAnswered) {
    needsAnswer = mustBeAnswered;
    // Questions that must be answered open by themselves, while the user may be clicking on the pictures.
    gameSettingsDialog->Get<widgets::ReadingPause>()->SetEnabled(mustBeAnswered);
    gameMode->SetMenuPaused(true);
}

bool ImageGameScreen::CloseDialog() {
    if (!IsDialogOpen() || needsAnswer)
        return false;
    gameSettingsDialog->Dismiss();
    return true;
}

void ImageGameScreen::ResumeGame() {
    gameMode->SetMenuPaused(false);
}

void ImageGameScreen::ShowSettingsDialog() {
    Ask(false);
    levelAtOpening = SelectedLevelIndex();
    gameSettingsDialog->ShowSettings(GetString("image_settings_header"), false,
                                     {this, &ImageGameScreen::OnSettingsClosed});
}

void ImageGameScreen::OnSettingsClosed() {
    if (SelectedLevelIndex() != levelAtOpening) {
        engine::Log::Info("[ImageGameScreen][ShowSettingsDialog] New selected level index = " +
                          std::to_string(SelectedLevelIndex()));
        StartSelectedLevel();
    }
    ResumeGame();
}

void ImageGameScreen::ShowSetLevelDialog(engine::Callback<> onAccept) {
    Ask(true);
    gameSettingsDialog->ShowSetLevel(GetString("image_level_select_header"),
                                     {GetString("btn_image_continue"), std::move(onAccept)}, {});
}

static std::string FoundText(int done, int all) {
    return engine::Format(GetString("image_level_found"), done, all);
}

void ImageGameScreen::ShowLevelEndDialog() {
    Ask(true);
    const auto found = [done = gameMode->CurrentLevel().CountDone(), all = gameMode->CurrentLevel().CountAll()] {
        return FoundText(done, all);
    };
    gameSettingsDialog->ShowSetLevel(GetString("level_complete_header"),
                                     {GetString("btn_image_start"), {this, &ImageGameScreen::StartSelectedLevel}},
                                     {GetString("btn_image_exit"), {this, [this] { OnGameExitClick(); }}}, found);
}

void ImageGameScreen::ShowGameEndDialog() {
    Ask(true);
    int done = 0, all = 0;
    for (const auto& level : gameMode->Levels()) {
        done += level.CountDone();
        all += level.CountAll();
    }
    const auto text = [done, all] {
        return FoundText(done, all) + "\n" + std::string(GetString("game_complete_text"));
    };
    gameSettingsDialog->ShowText(GetString("game_complete_header"), text,
                                 {GetString("btn_image_restart"), {this, [this] { OnGameRestartClick(); }}},
                                 {GetString("btn_image_exit"), {this, [this] { OnGameExitClick(); }}});
}

void ImageGameScreen::ShowGameExitDialog() {
    Ask(false);
    gameSettingsDialog->ShowText(GetString("game_exit_header"), game_host::QuitNoteText(),
                                 {GetString("btn_image_yes"), {this, [this] { OnGameExitClick(); }}},
                                 {GetString("btn_image_no"), {this, &ImageGameScreen::ResumeGame}}, true);
}

} // namespace games::relax
