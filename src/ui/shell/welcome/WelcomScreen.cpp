#include "ui/shell/welcome/WelcomScreen.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/Format.h"
#include "engine/host/Phone.h"
#include "engine/scene/World.h"
#include "framework/ApplicationConstants.h"
#include "framework/screens/GameLoadUtil.h"
#include "startup/ApplicationInstance.h"
#include "training/DeviceManager.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/texts/Texts.h"
#include "ui/shell/texts/WaitText.h"
#include "ui/shell/welcome/WelcomeMusic.h"

namespace ui::shell {

using framework::ApplicationConstants;
using Stage = StartUpSequence::Stage;

static constexpr double loadingAnimRate = 0.45; ///< seconds until the loading text gets another dot

void WelcomScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    scenery = &engine::World::Get().Instantiate(*background);
    ShowAndReportVersion();
    ShellScreen::Show(moveFromScreenSide);
    startUp = engine::World::Get().Find<StartUpSequence>();
    startUp->Begin();
    StartRoutine(ShowLoadingUntilReady());
}

void WelcomScreen::ShowAndReportVersion() {
    const std::string& version = engine::Phone::Get().applicationVersion;
    const std::string& build = ApplicationConstants::SavedBuildNumber();
    versionLabel->text =
        engine::Format("{0}.{1}.{2}.{3}.{4}  ", version, build, "p", "r", ApplicationConstants::APP_TYPE_SHORT);
    engine::Log::Info("[WelcomScreen][SetupUI()]  App version: '" + version + "' build: '" + build +
                      "' release: 'release' env: 'prod' device: 'android' AppType: 'vl' CDN: '" +
                      ApplicationConstants::CDN_URL() + "' content: '" + ApplicationConstants::ContentReleaseVersion() +
                      "'");
    startup::ApplicationInstance::Instance()->SetCrashReportKeys();
}

engine::Routine WelcomScreen::ShowLoadingUntilReady() {
    Get<WelcomeSreenSwipe>()->SetEnabled(false);
    start->SetActive(false);
    loading->SetActive(true);
    for (size_t dots = 0; startUp->CurrentStage() == Stage::Loading; dots = (dots + 1) % 4) {
        loadingLabel->text = WaitText();
        loadingDots->text = std::string(dots, '.');
        co_await engine::Seconds(loadingAnimRate);
    }
    loading->SetActive(false);
    start->SetActive(IsReady());
    Get<WelcomeSreenSwipe>()->SetEnabled(IsReady());
    if (IsReady() && cloud::AuthManager::Instance()->signedIn())
        GreetUser();
}

/// Shows whose account is open. Otherwise, a member of the family who starts the application would train in it
/// without noticing, and results can't be moved to another account.
void WelcomScreen::GreetUser() {
    const std::string name = cloud::PersistentDataManager::Instance()->CurrentUser().name;
    if (!name.empty())
        subtitle->SetText([name] { return engine::Format(GetString("text_welcome_user"), name); });
}

void WelcomScreen::OnStartPressed() {
    if (!IsReady())
        return;
    Get<WelcomeSreenSwipe>()->SetEnabled(false);
    training::DeviceManager::Instance()->EnableLocationWithDialog({}, {});
    GoNextScreen();
}

void WelcomScreen::GoNextScreen() {
    auto& signals = BiofeedbackUISignals::Instance();
    cloud::AuthManager::Instance()->signedIn() ? signals.WS_WelcomeToMethodSelectButtonPressed.Raise()
                                               : signals.WS_WelcomeToLoginButtonPressed.Raise();
}

void WelcomScreen::OnBackPressed() {
    PopupDialog::Instance()->ShowQuitDialog(framework::GameLoadUtil::CloseApp);
}

void WelcomScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    Get<WelcomeSreenSwipe>()->SetEnabled(false);
    if (auto* music = scenery ? scenery->FindChild("music") : nullptr)
        music->Get<WelcomeMusic>()->FadeOut();
    ShellScreen::Hide(moveToScreenSide);
}

/// Destroys the screen after it has slid out.
void WelcomScreen::OnDisabled() {
    if (State == framework::ScreenState::ProcessHide)
        Close();
}

void WelcomScreen::OnDestroyed() {
    if (scenery)
        scenery->Destroy();
}

} // namespace ui::shell
