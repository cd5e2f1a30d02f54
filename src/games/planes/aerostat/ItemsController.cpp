#include "games/planes/aerostat/ItemsController.h"

#include "engine/render/Camera.h"
#include "game_host/core/ApplicationManager.h"
#include "games/flight/UIHelper.h"
#include "games/planes/settings/AerostatSettings.h"

namespace games::planes {

static const game_host::PlayerModel& Player() {
    return game_host::ApplicationManager::Instance().Player().Model();
}

void ItemsController::Init() {
    poolItems = PooledObstacleContainer<Item>::Find(AerostatConfig(), ConfigId, itemTemplate);
}

void ItemsController::OnFrame(float seconds) {
    if (IsInitialized() && poolItems && poolItems->ObstacleTime.Advance(seconds, poolItems->Config.SpawningTime) &&
        IsCanSpawn())
        Generate();
}

bool ItemsController::IsCanSpawn() const {
    const auto& status = EntryPoint().GameStatus();
    return !status.IsMenuPaused() && checkDeviceForSpawn && status.IsDevicesReady() &&
           poolItems->CanAppearAt(Player().Height());
}

void ItemsController::Generate() {
    Item& item = poolItems->Get();
    item.GetObject().SetParent(target);
    item.GetTransform().SetLocalPosition({0, IsCanCollect() ? 0 : 3.5f, 0});
    item.SetSpeed(poolItems->Config.MoveSpeedMin);
    item.SetAid(poolItems->Config.Aid);
    item.SetEndX(GetEndX());
    item.SetGrade(Player().State());
    item.Play();
}

/// Returns true if the player's value is in the target frame, and the balloon is in the altitude range of its current
/// upgrade level.
bool ItemsController::IsCanCollect() const {
    const auto& device = EntryPoint().Game()->GetDeviceFor(0)->UpdatableStatus;
    return device.Frame().Contains(device.DeviceValue) && CompareAltitudeWithLevelRange(Player()) == 0;
}

float ItemsController::GetEndX() const {
    const engine::Camera& camera = *engine::Camera::Main();
    if (camera.orthographic)
        return flight::UIHelper::ScreenToWorld(0, 0).x - camera.orthographicSize / 2;
    const glm::vec3 place = camera.WorldToViewport(target->transform.Position());
    return camera.ViewportToWorld({0, place.y, place.z}).x;
}

} // namespace games::planes
