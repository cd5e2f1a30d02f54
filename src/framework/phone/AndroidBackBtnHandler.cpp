#include "framework/phone/AndroidBackBtnHandler.h"

#include "engine/host/Input.h"

namespace framework {

void AndroidBackBtnHandler::AddCallback(engine::Callback<> onClick) {
    if (onAndroidBackButtonClick.HasHandlers())
        engine::Log::Warning(
            "[AndroidBackBtnHandler][AddCallback] Callback not null, maybe need call RemoveCallback()");
    onAndroidBackButtonClick.Set(std::move(onClick));
}

void AndroidBackBtnHandler::OnFrame(float) {
    if (IsEnable && engine::Input::Get().WentDown(engine::Key::Back))
        onAndroidBackButtonClick.Raise();
}

} // namespace framework
