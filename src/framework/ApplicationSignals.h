#pragma once

#include "framework/Signal.h"
#include "framework/Singleton.h"
#include "widgets/text/LocalizedText.h"

#include <cstdint>
#include <string>

namespace framework {

enum class AppStatus { PAUSED = 0, RUNNING = 1, NONE = 2 };
enum class ToastMsgType { Info = 0, Error = 1 };

/// Events between parts of the application that don't depend on each other. Main thread only.
class ApplicationSignals : public Singleton<ApplicationSignals> {
public:
    Signal<> AppLoadingComplete;
    Signal<> AppBack; ///< a screen's back button or the back key was pressed
    Signal<> HUDLoaded;
    Signal<AppStatus> AppPause;
    Signal<ToastMsgType, std::string> ShowMessage;
    Signal<> SubscribeToastProgress;
    Signal<> UnsubscribeToastProgress;
    Signal<> ToastHideMsgAndProgress;
    /// Parameters: the text for the user, the text for the log, and a callback for when the network is available again.
    Signal<widgets::LocalizedText, std::string, engine::Callback<>> ToastOnNetworkFailover;
    Signal<> AuthFailed;
    Signal<> AuthCompleted;
};

} // namespace framework
