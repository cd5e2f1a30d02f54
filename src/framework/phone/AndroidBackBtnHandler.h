#pragma once

#include "framework/InitialazableSingletonBehaviour.h"

namespace framework {

/// Calls a callback when the back key is pressed.
class AndroidBackBtnHandler : public InitialazableSingletonBehaviour<AndroidBackBtnHandler> {
public:
    /// If false, the back key doesn't call the callback. Open dialogs set this to false.
    bool IsEnable = true;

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
