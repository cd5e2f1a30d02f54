#pragma once

#include "engine/render/Camera.h"
#include "framework/screens/GameMode.h"

namespace game_host {

/// Switches a game's scene between the full screen and the two pictures for a viewer.
class XRGameProvider : public engine::Component, public framework::IXRGameProvider {
public:
    static bool IsCloseButtonPressed(); ///< on the viewer
    static bool IsXrModeEnabled(); ///< the viewer's search is over, whatever was asked for last

    void SetXREnabled(bool isEnabled) override; ///< it takes some frames
    void UpdateXr(); ///< each frame while it is on: the person may have changed the viewer

    void OnStarted() override { CacheCamera(); }

private:
    void CacheCamera();
    engine::Routine StartXR();
    void StopXR();
    static void ReloadDeviceParamsIfNeed();

    engine::Ref<engine::Camera> mainCamera;
    float defaultFieldOfView = 60;

    BOOST_DESCRIBE_CLASS(XRGameProvider, (Component), (), (), ())
};

} // namespace game_host
