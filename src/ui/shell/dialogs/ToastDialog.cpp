#include "ui/shell/dialogs/ToastDialog.h"

#include "engine/core/Clock.h"
#include "engine/core/MainQueue.h"
#include "engine/core/Text.h"

namespace ui::shell {

void ToastDialog::OnCreated() {
    SingletonBehaviour::OnCreated();
    if (!toastLabel)
        return;
    tweenPosition->duration = DEFAULT_DURATION;
    toastDialog->SetActive(false);
    toastProgress->SetActive(false);
}

bool ToastDialog::SceneHasToast(const std::string& msgToLog) const {
    if (!toastLabel)
        engine::Log::Warning("[ToastDialog] Message not shown, because this scene has no toast: " + msgToLog);
    return bool(toastLabel);
}

/// Returns the seconds that slow readers need to notice and read a message.
static float ReadingTime(const std::string& msg) {
    constexpr float lettersPerSecond = 15;
    return 1 + float(engine::Utf16Length(msg)) / lettersPerSecond;
}

void ToastDialog::Show(Type msgType, const std::string& msg, float delayBeforeReset) {
    if (!SceneHasToast(msg))
        return;
    if (inProgress) {
        if (msg != currentMsg)
            waiting.push_back({msgType, msg, delayBeforeReset});
        return;
    }
    inProgress = true;
    currentMsg = msg;
    delay = delayBeforeReset == 0 ? 0 : std::max(delayBeforeReset, ReadingTime(msg));
    toastBackgroundTexture->color = msgType == Type::Error ? MsgColorError : MsgColorInfo;
    toastLabel->text = msg;
    SlideIn(true);
}

void ToastDialog::SlideIn(bool isMessage) {
    reset.Stop();
    toastDialog->SetActive(isMessage);
    toastProgress->SetActive(!isMessage);
    tweenPosition->PlayForward();
}

void ToastDialog::OnTweenFinish() {
    if (!tweenPosition->IsForward()) {
        toastDialog->SetActive(false);
        toastProgress->SetActive(false);
        ShowNext(); // otherwise, queued messages would wait for the next call to Show()
    } else if (delay != 0) {
        reset.Stop();
        reset = StartRoutine(Reset());
    }
}

/// Waits for `delay` seconds, then hides the current message and shows the next one. Ends the wait early if another
/// message is queued, but not before DEFAULT_DELAY_BEFORE_RESET seconds have passed.
engine::Routine ToastDialog::Reset() {
    const float minDelay = std::min(delay, DEFAULT_DELAY_BEFORE_RESET);
    co_await engine::Seconds(minDelay);
    for (float timeLeft = delay - minDelay; timeLeft > 0 && waiting.empty(); timeLeft -= engine::Clock::Get().Delta())
        co_await engine::NextFrame();
    HideMsgAndProgress();
    ShowNext();
}

void ToastDialog::ShowNext() {
    if (waiting.empty())
        return;
    const ToastMsg next = waiting.front();
    waiting.pop_front();
    Show(next.msgType, next.msg, next.delayBeforeReset);
}

void ToastDialog::HideMsgAndProgress() {
    if (!toastLabel)
        return;
    reset.Stop();
    delay = 0;
    inProgress = false;
    currentMsg.clear();
    tweenPosition->PlayReverse();
}

void ToastDialog::InitProgress(const std::vector<int64_t>& partFileSizes, const std::vector<std::string>& partFileNames,
                               int64_t totalTargetSizeForDownload, bool isShowProgressSize) {
    engine::Log::Info("[ToastDialog] InitProgress");
    if (totalTargetSizeForDownload < 1)
        isIgnoreProgress = true;
    if (isIgnoreProgress || !progressBar)
        return;
    inProgress = false;
    currentMsg.clear();
    delay = 0;
    progressBar->InitProgress(partFileSizes, partFileNames, totalTargetSizeForDownload, isShowProgressSize);
    SlideIn(false);
}

void ToastDialog::OnProgressSecond(const std::string& partName, float progress) {
    if (!isIgnoreProgress && progressBar)
        progressBar->OnProgressSecond(partName, progress);
}

void ToastDialog::OnProgressMain(const std::string&, float progress) {
    if (!isIgnoreProgress && progress >= 1)
        HideMsgAndProgress();
}

void ToastDialog::ShowClientNeedUpdate() {
    if (failover)
        failover->ShowClientNeedUpdate();
}

void ToastDialog::OnNetworkFailover(const widgets::LocalizedText& userToastMsg, const std::string& errorMsg,
                                    engine::Callback<> retryCallback) {
    if (SceneHasToast(userToastMsg))
        failover->Show(userToastMsg, errorMsg, std::move(retryCallback));
}

void ToastDialog::Request(std::function<void(ToastDialog&)> request) {
    engine::Post([request = std::move(request)] {
        if (auto* toast = Instance())
            request(*toast);
    });
}

} // namespace ui::shell
