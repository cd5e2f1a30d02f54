#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/planes/aerostat/Item.h"
#include "games/planes/things/PooledObstacleContainer.h"

namespace games::planes {

/// Sends items to the aerostat: into its way while all goes well, and above it otherwise.
class ItemsController : public game_host::GameController {
public:
    engine::Ref<engine::Object> itemTemplate;
    int ConfigId = 0; ///< of the items, in the aerostat's settings
    engine::Ref<engine::Object> target; ///< where they begin, at the craft's height
    bool checkDeviceForSpawn = true; ///< off: none come at all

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
