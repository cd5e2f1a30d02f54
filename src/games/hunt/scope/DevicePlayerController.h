#pragma once

#include "game_host/hud/DeviceDisplay.h"
#include "game_host/hud/FrameDisplay.h"
#include "games/hunt/enemies/EnemySpawner.h"

namespace games::hunt {

/// Controls the weapon. The player's value moves the scope. While the value is in the target frame (the range that it
/// must reach), the weapon charges. A full charge triggers a shot.
class DevicePlayerController : public game_host::GameController {
public:
    /// Object with the components that display the player's value and the range that it must reach. If null, they are
    /// on this controller's object.
    engine::Ref<engine::Object> deviceDisplayObject;
    engine::Event<> onControlResultDone; ///< raised when the weapon should shoot

    void OnFrame(float seconds) override;

protected:
    void Init() override;
    void DeInit() override;

private:
    void UpdateScope(float value, float bottom, float top, records::EFrameZoneType zone, float seconds);
    void RestartReload(EnemyControl* = nullptr);
    engine::Routine ReloadRoutine();

    engine::Ref<game_host::IDeviceDisplaing> deviceDisplay;
    engine::Ref<game_host::IFrameDisplaing> frameDisplaying;
    engine::RoutineHandle reload;

    BOOST_DESCRIBE_CLASS(DevicePlayerController, (EntryGameControllerBase), (deviceDisplayObject, onControlResultDone),
                         (), ())
};

} // namespace games::hunt
