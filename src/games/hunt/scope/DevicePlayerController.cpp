#include "games/hunt/scope/DevicePlayerController.h"

#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

using records::EFrameZoneType;

void DevicePlayerController::Init() {
    const engine::Object& displays = deviceDisplayObject ? *deviceDisplayObject : GetObject();
    deviceDisplay = displays.Get<game_host::IDeviceDisplaing>();
    frameDisplaying = displays.Get<game_host::IFrameDisplaing>();
    EnemyCollection::Instance()->FirstEnemyChanged.Add({this, &DevicePlayerController::RestartReload});
}

void DevicePlayerController::DeInit() {
    if (auto* enemies = EnemyCollection::Instance())
        enemies->FirstEnemyChanged.Remove({this, &DevicePlayerController::RestartReload});
}

void DevicePlayerController::OnFrame(float seconds) {
    if (!IsInitialized() || !EntryPoint().IsDeviceUsed())
        return;
    const auto& device = *EntryPoint().Game()->GetDeviceFor(0);
    const auto frame = device.ReadCurrentFrame();
    const auto zone = device.ReadColorGroup();
    const float value = device.ReadValueF();
    const float bottom = float(frame.bottom) * 0.01f, top = float(frame.top) * 0.01f;
    if (EnemyCollection::Instance()->FirstEnemyExist())
        UpdateScope(value, bottom, top, zone, seconds);
    if (zone == EFrameZoneType::GREEN && !reload.IsRunning() && ScopeProgress::Instance()->IsProgressFull()) {
        onControlResultDone();
        RestartReload();
    }
    if (deviceDisplay)
        deviceDisplay->UpdateData(value);
    if (frameDisplaying)
        frameDisplaying->UpdateData(bottom, top, (bottom + top) * 0.5f);
}

void DevicePlayerController::UpdateScope(float value, float bottom, float top, EFrameZoneType zone, float seconds) {
    const float size = top - bottom, middle = (bottom + top) * 0.5f;
    // Inside the target frame, a change in the player's value moves the scope twice as far as outside it.
    const float position = value <= bottom ? bottom + size - value
                           : value >= top  ? top - size - value
                                           : (middle - value) * 2;
    auto& scope = *ScopeProgress::Instance();
    scope.SetPosition(position, zone, size);
    const auto& settings = HuntSettings();
    const bool charges = zone == EFrameZoneType::GREEN && !reload.IsRunning();
    scope.AddProgress((charges ? settings.ScopeChargeStrength : -settings.ScopeAttenuationStrength) * seconds);
}

void DevicePlayerController::RestartReload(EnemyControl*) {
    reload.Stop();
    reload = StartRoutine(ReloadRoutine());
}

engine::Routine DevicePlayerController::ReloadRoutine() {
    co_await engine::Seconds(HuntSettings().ShootDelay);
}

} // namespace games::hunt
