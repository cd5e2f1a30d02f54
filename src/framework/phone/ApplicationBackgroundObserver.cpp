#include "framework/phone/ApplicationBackgroundObserver.h"

#include "engine/host/Phone.h"
#include "framework/ApplicationSignals.h"

namespace framework {

void ApplicationBackgroundObserver::Init() {
    auto& phone = engine::Phone::Get();
    phone.onPausedChanged.Add({this, &ApplicationBackgroundObserver::OnApplicationPause});
    phone.onFocusChanged.Add({this, &ApplicationBackgroundObserver::OnApplicationFocus});
}

void ApplicationBackgroundObserver::OnApplicationPause(bool paused) {
    engine::Log::Info(paused ? "The app just paused" : "The app just unpaused");
    ApplicationSignals::Instance().AppPause.Raise(paused ? AppStatus::PAUSED : AppStatus::RUNNING);
}

void ApplicationBackgroundObserver::OnApplicationFocus(bool hasFocus) {
    const bool returned = hasFocus && initialFocus;
    initialFocus = initialFocus || hasFocus;
    if (!returned)
        return;
    engine::Log::Info("App became active, after it's been inactive at least once");
    ApplicationSignals::Instance().AppPause.Raise(AppStatus::RUNNING);
}

} // namespace framework
