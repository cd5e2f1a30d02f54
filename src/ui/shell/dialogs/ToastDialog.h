#pragma once

#include "framework/ApplicationSignals.h"
#include "framework/SingletonBehaviour.h"
#include "ui/shell/dialogs/ProgressBarMultitaskWidget.h"
#include "ui/shell/dialogs/ToastFailover.h"

#include <deque>

namespace ui::shell {

/// Shows short messages, one after another, and the download progress. Both slide in from the upper edge.
class ToastDialog : public framework::SingletonBehaviour<ToastDialog> {
public:
    using Type = framework::ToastMsgType;
    static constexpr float DEFAULT_DURATION = 0.3f; ///< seconds to slide in or out
    static constexpr float DEFAULT_DELAY_BEFORE_RESET = 3;
    static constexpr engine::Color MsgColorInfo{0, 0, 0, 0.825f};
    static constexpr engine::Color MsgColorError{0.7529412f, 0.01568626f, 0.1073945f, 0.9f};

    /// Shows a message for `delayBeforeReset` seconds, or longer if the text is long. If the delay is 0, the message
    /// stays visible until HideMsgAndProgress() is called. If another message is visible, the new one is queued. If the
    /// visible message has the same text, the new one is ignored.
    void Show(Type msgType, const std::string& msg, float delayBeforeReset = DEFAULT_DELAY_BEFORE_RESET);
    void HideMsgAndProgress(); ///< hides the message and the progress, then shows the next queued message

    // These functions show the download progress while the content loads: at startup and after a sign-in. Once
    // InitProgress() has been called with a total size of 0, they do nothing.

    void InitProgress(const std::vector<int64_t>& partFileSizes, const std::vector<std::string>& partFileNames,
                      int64_t totalTargetSizeForDownload, bool isShowProgressSize);
    void OnProgressMain(const std::string& partName, float progress);
    void OnProgressSecond(const std::string& partName, float progress);

    void ShowClientNeedUpdate();

    /// Calls `request` on the main thread in the next frame. Requests run in the order of the calls. May be called from
    /// any thread.
    static void Request(std::function<void(ToastDialog&)> request);
    void OnNetworkFailover(const widgets::LocalizedText& userToastMsg, const std::string& errorMsg,
                           engine::Callback<> retryCallback);

    void OnTweenFinish();

    void OnCreated() override;

private:
    struct ToastMsg {
        Type msgType;
        std::string msg;
        float delayBeforeReset;
    };
    bool SceneHasToast(const std::string& msgToLog) const;
    void SlideIn(bool isMessage);
    void ShowNext();
    engine::Routine Reset();

    engine::Ref<widgets::TweenPosition> tweenPosition;
    engine::Ref<engine::Object> toastDialog; ///< panel with the message
    engine::Ref<widgets::Widget> toastBackgroundTexture;
    engine::Ref<widgets::Label> toastLabel;
    engine::Ref<engine::Object> toastProgress;
    engine::Ref<ProgressBarMultitaskWidget> progressBar;
    engine::Ref<ToastFailover> failover;

    bool inProgress = false; ///< true while a message is visible
    std::string currentMsg;
    float delay = 0; ///< seconds until the current message is hidden automatically; 0 means never
    std::deque<ToastMsg> waiting;
    bool isIgnoreProgress = false; ///< if true, no progress is shown; set when the total size of downloads is 0
    engine::RoutineHandle reset;

    BOOST_DESCRIBE_CLASS(ToastDialog, (Component), (OnTweenFinish), (),
                         (tweenPosition, toastDialog, toastBackgroundTexture, toastLabel, toastProgress, progressBar,
                          failover))
};

} // namespace ui::shell
