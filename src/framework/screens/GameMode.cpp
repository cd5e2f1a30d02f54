#include "framework/screens/GameMode.h"

#include "framework/screens/GameLoadUtil.h"

namespace framework {

void GameMode::SetXREnabled(bool isEnabled) {
    if (xrProvider)
        xrProvider->SetXREnabled(isEnabled);
}

void GameMode::OnCreated() {
    if (!AddXRProvider)
        return;
    xrProvider = AddXRProvider(GetObject());
    if (xrProvider)
        xrProvider->OnXrEnabledChanged.Add({this, &GameMode::InvokeXrSignal});
}

void GameMode::OnStarted() {
    GameLoadUtil::SetOrientation(sceneOrientation);
}

void GameMode::OnDestroyed() {
    if (xrProvider)
        xrProvider->OnXrEnabledChanged.Remove({this, &GameMode::InvokeXrSignal});
}

} // namespace framework
