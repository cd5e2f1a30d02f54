#include "game_host/xr/XRGameProvider.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/host/SideBySideViewer.h"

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

void XRGameProvider::CacheCamera() {
    mainCamera = engine::Camera::Main();
    if (mainCamera)
        defaultFieldOfView = mainCamera->fieldOfView;
}

void XRGameProvider::SetXREnabled(bool isEnabled) {
    Log::Info("[XRGameProvider] XR is " + engine::BoolText(isEnabled));
    if (!isEnabled) {
        OnXrEnabledChanged(false);
        StopXR();
        return;
    }
    if (!mainCamera)
        CacheCamera();
    StartRoutine(StartXR());
    ReloadDeviceParamsIfNeed();
    OnXrEnabledChanged(true);
}

engine::Routine XRGameProvider::StartXR() {
    Log::Info("Initializing XR...");
    co_await Viewer().Initialize();
    while (!Viewer().IsInitialized())
        co_await engine::NextFrame();
    if (!Viewer().IsFound()) {
        Log::Error("Initializing XR Failed. Check Editor or Player log for details.");
        co_return;
    }
    Log::Info("XR initialized.");
    Log::Info("Starting XR...");
    Viewer().Start();
    Log::Info("XR started.");
    co_await engine::NextFrame();
    ReloadDeviceParamsIfNeed();
}

void XRGameProvider::StopXR() {
    if (!IsXrModeEnabled())
        return;
    Log::Info("Stopping XR...");
    Viewer().Stop();
    Log::Info("XR stopped.");
    Log::Info("Deinitializing XR...");
    Viewer().Deinitialize();
    Log::Info("XR deinitialized.");
    if (!mainCamera)
        return;
    mainCamera->ResetAspect();
    mainCamera->fieldOfView = defaultFieldOfView;
}

void XRGameProvider::UpdateXr() {
    if (!IsXrModeEnabled())
        return;
    if (Viewer().IsGearButtonPressed())
        Viewer().ScanParameters();
    ReloadDeviceParamsIfNeed();
    Viewer().UpdateScreen();
}

void XRGameProvider::ReloadDeviceParamsIfNeed() {
    if (Viewer().HasNewParameters())
        Viewer().ReloadParameters();
}

} // namespace game_host
