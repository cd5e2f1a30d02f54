#include "ui/shell/navigation/BiofeedbackHUD.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/content/ContentDataManager.h"
#include "engine/core/EnumNames.h"
#include "engine/core/SetSubscribed.h"
#include "framework/ApplicationSignals.h"
#include "framework/RuntimeAppContext.h"
#include "framework/texts/TextSizeResolver.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/navigation/ShellScreen.h"

namespace ui::shell {

using framework::ApplicationSignals;

void BiofeedbackHUD::OnStarted() {
    HUD::OnStarted();
    // Use big fonts on all displays. By default, tall displays have small fonts, although there is space for big ones.
    if (auto* sizes = framework::TextSizeResolver::Instance())
        sizes->SetBigSizes();
    if (afterGameFader)
        afterGameFader->SetActive(framework::RuntimeAppContext::Instance().IsLoadFromGame);
    CacheScreens();
    HideAllButFirstScreen();
    screenStateMachine.emplace(*this);
    screenStateMachine->Init();
    screenStateMachine->Start();
    ApplicationSignals::Instance().AppLoadingComplete.Raise();
    SubscribeToMessages();
    SubscribeToAccount();
    engine::Log::Info("[BiofeedBackHUD] HUD Started.");
}

void BiofeedbackHUD::OnDestroyed() {
    HUD::OnDestroyed();
    if (screenStateMachine)
        screenStateMachine->Stop();
}

void BiofeedbackHUD::CacheScreens() {
    hudScreens.assign(engine::EnumValues<EUIScreens>().size(), nullptr);
    for (auto* screen : engine::World::Get().FindAll<ShellScreen>(true)) {
        auto& place = hudScreens.at(size_t(screen->screenType));
        if (place)
            engine::Log::Error("[BiofeedbackHUD] The scene has more than one screen of type " +
                               engine::EnumName(screen->screenType));
        else
            place = screen;
    }
    for (auto type : engine::EnumValues<EUIScreens>())
        if (type != EUIScreens::InitScreen && !GetMapedUIScreen(type))
            engine::Log::Error("[BiofeedbackHUD] The scene has no screen of type " + engine::EnumName(type));
}

void BiofeedbackHUD::HideAllButFirstScreen() {
    auto& context = framework::RuntimeAppContext::Instance();
    const auto first = !context.IsLoadFromGame    ? EUIScreens::WelcomScreen
                       : context.CurrentStatistic ? EUIScreens::GameResultsScreen
                                                  : EUIScreens::GameStartScreen;
    for (auto type : engine::EnumValues<EUIScreens>())
        if (type != EUIScreens::InitScreen && type != first)
            HideScreen(type);
}

void BiofeedbackHUD::ShowScreen(EUIScreens screen, Side moveFromScreenSide) {
    CurrentScreenType = screen;
    if (auto* shown = GetMapedUIScreen(screen))
        shown->Show(moveFromScreenSide);
}

void BiofeedbackHUD::HideScreen(EUIScreens screen, Side moveToScreenSide) {
    if (auto* hidden = GetMapedUIScreen(screen))
        hidden->Hide(moveToScreenSide);
    PreviousScreenType = CurrentScreenType;
}

void BiofeedbackHUD::CloseScreen(EUIScreens screen) {
    if (auto* closed = GetMapedUIScreen(screen))
        closed->Close();
}

framework::UIScreen* BiofeedbackHUD::GetMapedUIScreen(EUIScreens screen) const {
    return screen != EUIScreens::InitScreen && size_t(screen) < hudScreens.size() ? hudScreens[size_t(screen)].Get()
                                                                                  : nullptr;
}

void BiofeedbackHUD::SubscribeToMessages() {
    auto& signals = ApplicationSignals::Instance();
    signals.ShowMessage.Add({this, [](BiofeedbackHUD*, framework::ToastMsgType type, std::string message) {
                                 ToastDialog::Request([=](ToastDialog& toast) { toast.Show(type, message); });
                             }});
    signals.ToastHideMsgAndProgress.Add(
        {this, [](BiofeedbackHUD*) { ToastDialog::Request(&ToastDialog::HideMsgAndProgress); }});
    signals.ToastOnNetworkFailover.Add(
        {this,
         [](BiofeedbackHUD*, widgets::LocalizedText userToastMsg, std::string errorMsg, engine::Callback<> retry) {
             ToastDialog::Request([=](ToastDialog& toast) { toast.OnNetworkFailover(userToastMsg, errorMsg, retry); });
         }});
    signals.SubscribeToastProgress.Add({this, [](BiofeedbackHUD* hud) { hud->SetToastProgressSubscribed(true); }});
    signals.UnsubscribeToastProgress.Add({this, [](BiofeedbackHUD* hud) { hud->SetToastProgressSubscribed(false); }});
}

void BiofeedbackHUD::SetToastProgressSubscribed(bool on) {
    auto* content = cloud::ContentDataManager::Instance();
    auto* toast = ToastDialog::Instance();
    if (!content || !toast)
        return;
    engine::SetSubscribed(content->OnContentLoadProgressMainInit, {toast, &ToastDialog::InitProgress}, on);
    engine::SetSubscribed(content->OnContentLoadProgressMain, {toast, &ToastDialog::OnProgressMain}, on);
    engine::SetSubscribed(content->OnContentLoadProgressSecond, {toast, &ToastDialog::OnProgressSecond}, on);
}

void BiofeedbackHUD::SubscribeToAccount() {
    auto& signals = ApplicationSignals::Instance();
    signals.AuthCompleted.Add({this, &BiofeedbackHUD::Dispatch_AuthCompleted});
    signals.AuthFailed.Add({this, &BiofeedbackHUD::Dispatch_AuthFailed});
    if (auto* accounts = cloud::AuthManager::Instance())
        accounts->OnAccountCreated.Add({this, &BiofeedbackHUD::OnAccountCreated});
}

/// Raises the signals of both sign-in screens. Only the signal of the current screen triggers a transition.
void BiofeedbackHUD::Dispatch_AuthCompleted() {
    BiofeedbackUISignals::Instance().LS_LoginToMethodSelectButtonPressed.Raise();
    BiofeedbackUISignals::Instance().ELS_LoginToMethodSelectButtonPressed.Raise();
}

void BiofeedbackHUD::Dispatch_AuthFailed() {
    BiofeedbackUISignals::Instance().RS_LoginButtonPressed.Raise();
}

void BiofeedbackHUD::OnAccountCreated() {
    BiofeedbackUISignals::Instance().RS_RegistrationEnded.Raise();
}

} // namespace ui::shell
