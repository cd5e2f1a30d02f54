#include "game_host/xr/XRGameProvider.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/host/SideBySideViewer.h"
#include "engine/scene/World.h"

namespace game_host {

namespace Log = engine::Log;

static engine::SideBySideViewer& Viewer() {
    return engine::SideBySideViewer::Get();
}

bool XRGameProvider::IsCloseButtonPressed() {
    return Viewer().IsCloseButtonPressed();
}

bool XRGameProvider::IsXrModeEnabled() {
    return Viewer().IsInitialized();
}

void XRGameProvider::SetXREnabled(bool isEnabled) {
    Log::Info("[XRGameProvider] XR is " + engine::BoolText(isEnabled));
    if (!isEnabled) {
        OnXrEnabledChanged(false);
        StopXR();
        return;
    }
    // IsCloseButtonPressed() returns true if the simulated phone was taken out of the VR viewer. In this case, stop the
    // stereo view. StartXR() starts it again when the phone is back in the viewer.
    if (IsCloseButtonPressed())
        StopXR();
    if (!start.IsRunning() && !IsXrModeEnabled())
        start = StartRoutine(StartXR());
    ReloadDeviceParamsIfNeed();
    OnXrEnabledChanged(true);
}

engine::Routine XRGameProvider::StartXR() {
    Log::Info("Initializing XR...");
    co_await Viewer().Initialize();
    while (!Viewer().IsInitialized())
        co_await engine::NextFrame();
    if (!Viewer().CanStart()) {
        Log::Error("Initializing XR Failed. Check Editor or Player log for details.");
        co_return;
    }
    Log::Info("XR initialized.");
    Log::Info("Starting XR...");
    Viewer().Start();
    BuildRoom();
    Log::Info("XR started.");
    co_await engine::NextFrame();
    ReloadDeviceParamsIfNeed();
}

void XRGameProvider::BuildRoom() {
    auto& world = engine::World::Get();
    const auto& camera = engine::Camera::Main()->GetTransform();
    if (!room.empty())
        screen =
            world.Instantiate(world.Template(room), camera.Position(), camera.Rotation()).GetInSubtree<ViewerScreen>();
    OnLateFrame(0);
}

void XRGameProvider::OnLateFrame(float) {
    if (screen && fader)
        screen->SetRoomDarkness(fader->IsActiveAndEnabled() ? fader->color.a : 0);
}

void XRGameProvider::StopXR() {
    start.Stop();
    if (!IsXrModeEnabled())
        return;
    Log::Info("Stopping XR...");
    Viewer().Stop();
    Log::Info("XR stopped.");
    Log::Info("Deinitializing XR...");
    Viewer().Deinitialize();
    Log::Info("XR deinitialized.");
    if (!screen)
        return;
    screen->GetObject().Root().Destroy();
}

void XRGameProvider::UpdateXr() {
    if (!IsXrModeEnabled())
        return;
    ReloadDeviceParamsIfNeed();
    Viewer().UpdateCamera();
}

void XRGameProvider::ReloadDeviceParamsIfNeed() {
    if (Viewer().HasNewFieldOfView())
        Viewer().ApplyFieldOfView();
}

} // namespace game_host
