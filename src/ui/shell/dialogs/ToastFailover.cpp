#include "ui/shell/dialogs/ToastFailover.h"

#include "engine/core/Log.h"
#include "framework/ApplicationConstants.h"
#include "framework/ApplicationReports.h"
#include "framework/Utility.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

void ToastFailover::Show(const widgets::LocalizedText& userToastMsg, const std::string& errorMsg,
                         engine::Callback<> retryCallback) {
    const std::string place = "[ToastDialog][OnNetworkFailover()] ";
    if (reconnectInProgress || isClientNeedUpdateMode)
        return engine::Log::Error(place + "Сascading fatal error! Failover cant catch error with msg: '" + errorMsg +
                                  "'.");
    engine::Log::Error(place + "Error msg: '" + errorMsg + "'.");
    reconnectInProgress = true;
    isFailureReported = false;
    failoverErrorMsg = errorMsg;
    onReconnected = std::move(retryCallback);
    reconnectingText = userToastMsg;
    SlideIn(reconnectingText, GetString("btn_dev_search_repeat"));
    reconnecting = StartRoutine(Reconnect());
}

void ToastFailover::ShowClientNeedUpdate() {
    isClientNeedUpdateMode = true;
    reconnecting.Stop();
    SetReconnectingVisible(false);
    SlideIn(GetString("need_update_app"), GetString("btn_game_update"));
}

void ToastFailover::SlideIn(const widgets::LocalizedText& text, const widgets::LocalizedText& buttonText) {
    message->SetText(text);
    retryLabel->SetText(buttonText);
    panel->SetActive(true);
    tween->PlayForward();
}

void ToastFailover::SetReconnectingVisible(bool isReconnecting) {
    spinner->SetActive(isReconnecting);
    retryButton->GetObject().SetActive(!isReconnecting);
}

engine::Routine ToastFailover::Reconnect() {
    SetReconnectingVisible(true);
    message->SetText(reconnectingText);
    bool isNetworkOK = false;
    for (int tries = 1; !isNetworkOK; ++tries) {
        co_await framework::Utility::CheckInternetConnectionCoroutine([&](bool reached) { isNetworkOK = reached; },
                                                                      REQUEST_TIMEOUT);
        if (!isNetworkOK && tries == FAILOVER_MAX_AUTO_RETRY_COUNT) {
            ReportFailure();
            SetReconnectingVisible(false);
            // The previous message may say that the application is waiting for the network, which is no longer true.
            message->SetText(GetString("start_repeat_attempt_text"));
            co_return;
        }
        co_await engine::Seconds(FAILOVER_AUTO_RETRY_DELAY);
    }
    End();
}

void ToastFailover::ReportFailure() {
    if (std::exchange(isFailureReported, true))
        return;
    engine::Log::Error("[ToastDialog][OnNetworkFailover()][Reconnect()] 'retryCounter == MAX_AUTO_RETRY_COUNT (" +
                       std::to_string(FAILOVER_MAX_AUTO_RETRY_COUNT) + ")', error msg: '" + failoverErrorMsg + "'.");
    framework::ApplicationReports::AnalyticsLogLogEvent("failover_max_auto_fail");
}

/// Hides the toast, and calls the callback that was passed to Show(). Resets the state first, because the callback may
/// call Show() again.
void ToastFailover::End() {
    reconnectInProgress = false;
    tween->PlayReverse();
    std::exchange(onReconnected, {})();
}

void ToastFailover::OnRetryClick() {
    if (isClientNeedUpdateMode)
        return framework::Utility::OpenLink(framework::ApplicationConstants::ClientStoreUpdateURL());
    if (reconnectInProgress && !reconnecting.IsRunning())
        reconnecting = StartRoutine(Reconnect());
}

void ToastFailover::OnSlideEnd() {
    if (!tween->IsForward())
        panel->SetActive(false);
}

} // namespace ui::shell
