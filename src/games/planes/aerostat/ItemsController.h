#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/planes/aerostat/Item.h"
#include "games/planes/things/PooledObstacleContainer.h"

namespace games::planes {

/// Sends items towards the balloon, which collects them. Items pass above the balloon if, when they appear, the
/// player's value is outside the target frame, or the balloon is outside the altitude range of its upgrade level.
class ItemsController : public game_host::GameController {
public:
    engine::Ref<engine::Object> itemTemplate;
    int ConfigId = 0; ///< id of the items in the balloon game's settings
    /// Parent of the items, always at the balloon's height. Items appear at its position or above it.
    engine::Ref<engine::Object> target;
    /// If true, items appear only while the sensors are ready. If false, no items appear at all, despite the name.
    bool checkDeviceForSpawn = true;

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
