#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/planes/aerostat/Item.h"
#include "games/planes/things/PooledObstacleContainer.h"

namespace games::planes {

/// Sends items towards the balloon. If the player's value is in the target frame and the altitude is in the range of
/// the current level, the items fly at the balloon's height, so that it collects them. Otherwise, they pass above it.
class ItemsController : public game_host::GameController {
public:
    engine::Ref<engine::Object> itemTemplate;
    int ConfigId = 0; ///< id of the items in the balloon game's settings
    /// Parent of the items. It is always at the height of the balloon. Items appear at its position, or above it.
    engine::Ref<engine::Object> target;
    bool checkDeviceForSpawn = true; ///< if false, no items appear

    void OnFrame(float seconds) override;

protected:
    void Init() override;
    void DeInit() override {}

private:
    bool IsCanSpawn() const;
    bool IsCanCollect() const;
    void Generate();
    float GetEndX() const;

    std::optional<PooledObstacleContainer<Item>> poolItems;

    BOOST_DESCRIBE_CLASS(ItemsController, (EntryGameControllerBase),
                         (itemTemplate, ConfigId, target, checkDeviceForSpawn), (), ())
};

} // namespace games::planes
