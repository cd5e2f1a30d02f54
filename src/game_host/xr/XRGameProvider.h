#pragma once

#include "framework/screens/GameMode.h"
#include "game_host/xr/ViewerScreen.h"
#include "widgets/Image.h"

namespace game_host {

/// Switches a game's scene between the full screen and the two pictures for a viewer.
class XRGameProvider : public engine::Component, public framework::IXRGameProvider {
public:
    std::string room; ///< the template that stands around a person in the viewer, with a ViewerScreen in it
    engine::Ref<widgets::Image> fader; ///< lies over the displays: the room gets dark with it

    static bool IsCloseButtonPressed(); ///< the phone was taken out
    static bool IsXrModeEnabled(); ///< the viewer's search is over, whatever was asked for last

    /// On: from when the phone lies in a viewer, which may be now.
    void SetXREnabled(bool isEnabled) override;
    void UpdateXr(); ///< each frame while it is on: the person may have changed the viewer

    void OnLateFrame(float) override;
    void OnDestroyed() override { StopXR(); }

private:
    engine::Routine StartXR();
    void BuildRoom();
    void StopXR();
    static void ReloadDeviceParamsIfNeed();

    engine::RoutineHandle start;
    engine::Ref<ViewerScreen> screen; ///< in the room that was built

    BOOST_DESCRIBE_CLASS(XRGameProvider, (Component), (room, fader), (), ())
};

} // namespace game_host
