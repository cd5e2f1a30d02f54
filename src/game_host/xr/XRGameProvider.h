#pragma once

#include "framework/screens/GameMode.h"
#include "game_host/xr/ViewerScreen.h"
#include "widgets/Image.h"

namespace game_host {

/// Switches a game's scene between full screen and the stereo view for a VR viewer.
class XRGameProvider : public engine::Component, public framework::IXRGameProvider {
public:
    std::string room; ///< template of the room that surrounds the user in the viewer; must contain a ViewerScreen
    engine::Ref<widgets::Image> fader; ///< black image over the screen; the room darkens together with it

    static bool IsCloseButtonPressed(); ///< true if the phone was taken out of the viewer
    static bool IsXrModeEnabled(); ///< true from the moment when the phone was put into a viewer until XR is stopped

    /// Switches XR on or off. After it was switched on, it starts as soon as the phone is in a viewer.
    void SetXREnabled(bool isEnabled) override;
    void UpdateXr(); ///< call in each frame while XR is on, because the user may change the viewer

    void OnLateFrame(float) override;
    void OnDestroyed() override { StopXR(); }

private:
    engine::Routine StartXR();
    void BuildRoom();
    void StopXR();
    static void ReloadDeviceParamsIfNeed();

    engine::RoutineHandle start;
    engine::Ref<ViewerScreen> screen; ///< screen in the room that BuildRoom() has created

    BOOST_DESCRIBE_CLASS(XRGameProvider, (Component), (room, fader), (), ())
};

} // namespace game_host
