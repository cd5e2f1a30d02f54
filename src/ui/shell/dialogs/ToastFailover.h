#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"
#include "widgets/Tweens.h"

namespace ui::shell {

/// A toast that reports why data couldn't be loaded after a sign-in, usually because the network connection was lost.
/// Tries to reconnect up to ten times, then shows a button to try again. Also asks the user to update the application
/// if this version is too old.
class ToastFailover : public engine::Component {
public:
    static constexpr int FAILOVER_MAX_AUTO_RETRY_COUNT = 10;
    static constexpr float FAILOVER_AUTO_RETRY_DELAY = 2;
    static constexpr int REQUEST_TIMEOUT = 5;

    engine::Ref<widgets::TweenPosition> tween; ///< slides the toast in and out
    engine::Ref<engine::Object> panel;
    engine::Ref<widgets::Label> message, retryLabel;
    engine::Ref<widgets::Button> retryButton;
    engine::Ref<engine::Object> spinner; ///< visible during attempts to reconnect

    /// Shows the toast, and calls `retryCallback` once the network is back. If the toast is already visible, only logs
    /// the error.
    void Show(const widgets::LocalizedText& userToastMsg, const std::string& errorMsg,
              engine::Callback<> retryCallback);
    /// Asks the user to update the application. The toast stays visible until the application ends.
    void ShowClientNeedUpdate();
    void OnRetryClick();
    void OnSlideEnd();

    void OnCreated() override { panel->SetActive(false); }

private:
    void SlideIn(const widgets::LocalizedText& text, const widgets::LocalizedText& buttonText);
    void SetReconnectingVisible(bool isReconnecting);
    engine::Routine Reconnect();
    void ReportFailure();
    void End();

    engine::Callback<> onReconnected;
    widgets::LocalizedText reconnectingText;
    std::string failoverErrorMsg;
    bool reconnectInProgress = false;
    bool isFailureReported = false;
    bool isClientNeedUpdateMode = false;
    engine::RoutineHandle reconnecting;

    BOOST_DESCRIBE_CLASS(ToastFailover, (Component),
                         (tween, panel, message, retryLabel, retryButton, spinner, OnRetryClick, OnSlideEnd), (), ())
};

} // namespace ui::shell
