#pragma once

#include "framework/screens/GameMode.h"
#include "game_host/xr/ViewerScreen.h"
#include "widgets/Image.h"

namespace game_host {

/// Switches a game's scene between full screen and the stereo view for a VR viewer.
class XRGameProvider : public engine::Component, public framework::IXRGameProvider {
public:
    std::string room; ///< template of the room that surrounds the user in the VR viewer; must contain a ViewerScreen
    engine::Ref<widgets::Image> fader; ///< black image that darkens the screen; the room becomes equally dark

    /// Returns true if the simulated phone was taken out of the VR viewer, which counts as pressing a close button.
    /// Games then pause and ask whether to quit.
    static bool IsCloseButtonPressed();
    /// Returns true if the stereo view is enabled, and the simulated phone has been put into a VR viewer.
    static bool IsXrModeEnabled();

    /// Enables or disables the stereo view. If enabled, it appears as soon as the simulated phone is in a VR viewer.
    void SetXREnabled(bool isEnabled) override;
    /// Adapts the camera to the VR viewer and the user's head movement. Call every frame.
    void UpdateXr();

    void OnLateFrame(float) override;
    void OnDestroyed() override { StopXR(); }

private:
    engine::Routine StartXR();
    void BuildRoom();
    void StopXR();
    static void ReloadDeviceParamsIfNeed();

    engine::RoutineHandle start;
    engine::Ref<ViewerScreen> screen; ///< screen in the VR room; set by BuildRoom()

    BOOST_DESCRIBE_CLASS(XRGameProvider, (Component), (room, fader), (), ())
};

} // namespace game_host
