#pragma once

#include "framework/InitialazableSingletonBehaviour.h"

namespace framework {

/// Passes each press of the back key to the callback that was added last.
class AndroidBackBtnHandler : public InitialazableSingletonBehaviour<AndroidBackBtnHandler> {
public:
    bool IsEnable = true; ///< dialogs switch it off while they are open

    /// Replaces the previous callback.
    void AddCallback(engine::Callback<> onClick);
    /// Does nothing if another callback has replaced it.
    void RemoveCallback(const engine::Callback<>& onClick) { onAndroidBackButtonClick.Remove(onClick); }
    engine::Event<> onAndroidBackButtonClick;

    void OnFrame(float seconds) override;

protected:
    void Init() override {}
    void Destroy() override {}
};

} // namespace framework
