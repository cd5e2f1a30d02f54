#pragma once

#include "framework/ApplicationSignals.h"
#include "framework/SingletonBehaviour.h"
#include "ui/shell/dialogs/ProgressBarMultitaskWidget.h"
#include "ui/shell/dialogs/ToastFailover.h"

#include <deque>

namespace ui::shell {

/// Short messages that slide in from the upper edge, one after another, and how far a download is.
class ToastDialog : public framework::SingletonBehaviour<ToastDialog> {
public:
    using Type = framework::ToastMsgType;
    static constexpr float DEFAULT_DURATION = 0.3f; ///< of the slide
    static constexpr float DEFAULT_DELAY_BEFORE_RESET = 3;
    static constexpr engine::Color MsgColorInfo{0, 0, 0, 0.825f};
    static constexpr engine::Color MsgColorError{0.7529412f, 0.01568626f, 0.1073945f, 0.9f};

    /// A message waits while another one shows; the same text isn't shown twice. With no seconds it stays until
    /// HideMsgAndProgress, which a new attempt calls, so that its own answer shows even if it is the same.
    void Show(Type msgType, const std::string& msg, float delayBeforeReset = DEFAULT_DELAY_BEFORE_RESET);
    void HideMsgAndProgress(); ///< those that wait come next

    // Downloads. After one that had nothing to fetch, none is shown any more.

    void InitProgress(const std::vector<int64_t>& partFileSizes, const std::vector<std::string>& partFileNames,
                      int64_t totalTargetSizeForDownload, bool isShowProgressSize);
    void OnProgressMain(const std::string& partName, float progress);
    void OnProgressSecond(const std::string& partName, float progress);

    void ShowClientNeedUpdate();

    /// Any thread: done at the next frame, in the order of the requests.
    static void Request(std::function<void(ToastDialog&)> request);
    void OnNetworkFailover(const widgets::LiveText& userToastMsg, const std::string& errorMsg,
                           engine::Callback<> retryCallback);

    void OnTweenFinish();

    void OnCreated() override;

private:
    struct ToastMsg {
        Type msgType;
        std::string msg;
        float delayBeforeReset;
    };
    bool HasParts(const std::string& msg) const;
    void SlideIn(bool message);
    void ShowNext();
    engine::Routine Reset();

    engine::Ref<widgets::TweenPosition> tweenPosition;
    engine::Ref<engine::Object> toastDialog; ///< the message
    engine::Ref<widgets::Widget> toastBackgroundTexture;
    engine::Ref<widgets::Label> toastLabel;
    engine::Ref<engine::Object> toastProgress;
    engine::Ref<ProgressBarMultitaskWidget> progressBar;
    engine::Ref<ToastFailover> failover;

    bool inProgress = false; ///< a message shows
    std::string currentMsg;
    float delay = 0; ///< of the current message, until it is on its way out
    std::deque<ToastMsg> waiting;
    bool isIgnoreProgress = false;
    engine::RoutineHandle reset;

    BOOST_DESCRIBE_CLASS(ToastDialog, (Component), (OnTweenFinish), (),
                         (tweenPosition, toastDialog, toastBackgroundTexture, toastLabel, toastProgress, progressBar,
                          failover))
};

} // namespace ui::shell
