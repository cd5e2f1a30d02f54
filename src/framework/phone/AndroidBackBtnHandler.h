#pragma once

#include "framework/InitialazableSingletonBehaviour.h"

namespace framework {

/// Calls a callback when the back key is pressed.
class AndroidBackBtnHandler : public InitialazableSingletonBehaviour<AndroidBackBtnHandler> {
public:
    bool IsEnable = true; ///< dialogs set this to false while they are open

    /// Sets the callback, which replaces the previous one.
    void AddCallback(engine::Callback<> onClick);
    /// Removes the callback, unless another one has replaced it.
    void RemoveCallback(const engine::Callback<>& onClick) { onAndroidBackButtonClick.Remove(onClick); }
    engine::Event<> onAndroidBackButtonClick;

    void OnFrame(float seconds) override;

protected:
    void Init() override {}
    void Destroy() override {}
};

} // namespace framework
