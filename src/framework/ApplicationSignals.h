#pragma once

#include "framework/Signal.h"
#include "framework/Singleton.h"
#include "widgets/text/LocalizedText.h"

#include <cstdint>
#include <string>

namespace framework {

enum class AppStatus { PAUSED = 0, RUNNING = 1, NONE = 2 };
enum class ToastMsgType { Info = 0, Error = 1 };

/// Application-wide events, which connect modules that don't depend on each other. Main thread only.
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
    /// Raise this signal to show a toast about a lost network connection. Parameters: the text for the user, the text
    /// for the log, and a callback that is called when the network is available again.
    Signal<widgets::LocalizedText, std::string, engine::Callback<>> ToastOnNetworkFailover;
    Signal<> AuthFailed;
    Signal<> AuthCompleted;
};

} // namespace framework
