#pragma once

#include "game_host/screen/IObstaclesManager.h"
#include "games/planes/things/BackgroundFlyer.h"
#include "games/planes/things/Friendly.h"
#include "games/planes/things/Hostile.h"
#include "games/planes/things/PooledObstacleContainer.h"

namespace games::planes {

/// Makes objects fly towards the player's craft, each kind at its own interval. Friendly objects fly in the area where
/// the player should keep the craft, pairs of hostile objects just above and below this area, and single hostile
/// objects anywhere else. In the balloon game, sends only background objects; ItemsController sends the objects to
/// collect. Inactive objects are reused.
class ObstaclesManager : public flight::Base, public game_host::IObstaclesManager {
public:
    /// One kind of object in the background of the balloon game, such as clouds. Despite the name, the balloon can't
    /// collide with these objects.
    struct Obstacle {
        engine::Ref<engine::Object> Template; ///< object with an ObstacleBase component
        int ConfigId = 0; ///< Id of the ObstacleConfigData with the settings for this kind of object

        BOOST_DESCRIBE_CLASS(Obstacle, (), (Template, ConfigId), (), ())
    };

    engine::Ref<engine::Object> World; ///< parent of the objects that this manager creates
    engine::Ref<engine::Object> TemplateHostile;
    /// Templates of the objects that the player should collect. The bee game needs four: the first is a heart, which
    /// gives an extra life, and the others give points.
    std::vector<engine::Ref<engine::Object>> TemplatesFriendly;
    bool ItIsBee = false;
    /// If true, sends no friendly or hostile objects, but only the background objects in `obstacle`, which are pooled.
    bool OnlyPooled = false;
    /// The kinds of background objects in the balloon game, such as clouds. Despite the name `obstacle`, the balloon
    /// can't collide with them.
    std::vector<Obstacle> obstacle;

    void InitEntities(); ///< creates the first objects; call once, when the game's settings are complete
    void StopGenerateEntities() override { stopGenerate = true; }
    void ContinueGenerateEntities() override { stopGenerate = false; }

    void OnGameTick(float seconds) override;

private:
    static constexpr int initialPoolSize = 5; ///< objects per kind
    using FriendlyPool = framework::core::ResourcePool<Friendly>;

    void CreateHostile(bool custom);
    void CreateFriendly();
    std::unique_ptr<FriendlyPool> CreatePool(size_t index);
    void SetupEntity(Friendly& entity) const;

    void SpawnDueFlyers(float seconds);
    void AddHostile();
    void AddCustomHostile();
    void AddFriendly();
    void SpawnFrom(FriendlyPool& pool) const;
    float FriendlySpawnInterval() const;

    void SpawnDueBackgroundObjects(float seconds);
    void AddObstacle(PooledObstacleContainer<ObstacleBase>& container);
    float GetOffset() const;
    static float GetStartX(float z);
    static float GetEndX(float z);

    std::vector<engine::Ref<Hostile>> hostiles;
    std::vector<engine::Ref<Friendly>> friendlies; ///< friendly objects of the plane and submarine games
    std::vector<std::unique_ptr<FriendlyPool>> pickups; ///< friendly objects of the bee game, except hearts
    std::unique_ptr<FriendlyPool> hearts;
    std::vector<PooledObstacleContainer<ObstacleBase>> background;
    flight::SpawnTimer hostileTime, hostileRandomTime, friendlyTime, heartTime;
    bool isInited = false;
    bool stopGenerate = false;

    BOOST_DESCRIBE_CLASS(ObstaclesManager, (Base),
                         (World, TemplateHostile, TemplatesFriendly, ItIsBee, OnlyPooled, obstacle), (), ())
};

} // namespace games::planes
