#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/planes/aerostat/Item.h"
#include "games/planes/things/PooledObstacleContainer.h"

namespace games::planes {

/// Sends items towards the aerostat: at its height while the player does well, otherwise above it.
class ItemsController : public game_host::GameController {
public:
    engine::Ref<engine::Object> itemTemplate;
    int ConfigId = 0; ///< id of the items in the aerostat's settings
    engine::Ref<engine::Object> target; ///< parent and start position of the items; follows the aerostat's height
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
