#pragma once

#include "framework/InitialazableSingletonBehaviour.h"

namespace framework {

/// Gives each press of the phone's back key to the screen that asked for it last.
class AndroidBackBtnHandler : public InitialazableSingletonBehaviour<AndroidBackBtnHandler> {
public:
    bool IsEnable = true; ///< dialogs switch it off while they are open

    /// Takes the place of the callback before.
    void AddCallback(engine::Callback<> onClick);
    /// Only if it is still the one.
    void RemoveCallback(const engine::Callback<>& onClick) { onAndroidBackButtonClick.Remove(onClick); }
    engine::Event<> onAndroidBackButtonClick;

    void OnFrame(float seconds) override;

protected:
    void Init() override {}
    void Destroy() override {}
};

} // namespace framework
