#pragma once

#include "game_host/screen/IObstaclesManager.h"
#include "games/planes/things/BackgroundFlyer.h"
#include "games/planes/things/Friendly.h"
#include "games/planes/things/Hostile.h"
#include "games/planes/things/PooledObstacleContainer.h"

namespace games::planes {

/// Sends objects towards the player's craft, each kind at its own interval: friendly objects inside the target frame,
/// pairs of hostile objects just above and below the target frame, and single hostile objects anywhere else. In the
/// balloon game, also sends background objects. Inactive objects are reused.
class ObstaclesManager : public flight::Base, public game_host::IObstaclesManager {
public:
    struct Obstacle {
        engine::Ref<engine::Object> Template; ///< object with an ObstacleBase component
        int ConfigId = 0; ///< id of this kind of object in the balloon game's settings

        BOOST_DESCRIBE_CLASS(Obstacle, (), (Template, ConfigId), (), ())
    };

    engine::Ref<engine::Object> World; ///< parent of all objects
    engine::Ref<engine::Object> TemplateHostile;
    std::vector<engine::Ref<engine::Object>> TemplatesFriendly; ///< order in the bee game: heart, small, middle, big
    bool ItIsBee = false;
    bool OnlyPooled = false; ///< if true, sends only the background objects in `obstacle`
    std::vector<Obstacle> obstacle; ///< the kinds of background objects

    void InitEntities(); ///< creates the first objects; call once, when the game's settings are complete
    void StopGenerateEntities() override { stopGenerate = true; }
    void ContinueGenerateEntities() override { stopGenerate = false; }

    void OnGameTick(float seconds) override;

private:
    static constexpr int FillCount = 5; ///< initial number of objects per kind
    using FriendlyPool = framework::core::ResourcePool<Friendly>;

    void CreateHostile(bool custom);
    void CreateFriendly();
    std::unique_ptr<FriendlyPool> CreatePool(size_t index);
    void SetupEntity(Friendly& entity) const;

    void SendThings(float seconds);
    void AddHostile();
    void AddCustomHostile();
    void AddFriendly();
    void PlayFrom(FriendlyPool& pool) const;
    float FriendlyInterval() const;

    void SendObstacles(float seconds);
    void AddObstacle(PooledObstacleContainer<ObstacleBase>& container);
    float GetOffset() const;
    static float GetStartX(float z);
    static float GetEndX(float z);

    std::vector<engine::Ref<Hostile>> hostiles;
    std::vector<engine::Ref<Friendly>> friendlies; ///< friendly objects of the plane and submarine games
    std::vector<std::unique_ptr<FriendlyPool>> pickups; ///< friendly objects of the bee game: small, middle, big
    std::unique_ptr<FriendlyPool> hearts;
    std::vector<PooledObstacleContainer<ObstacleBase>> background;
    flight::SpawnTimer hostileTime, hostileRandomTime, friendlyTime, heartTime;
    bool isInited = false;
    bool stopGenerate = false;

    BOOST_DESCRIBE_CLASS(ObstaclesManager, (Base),
                         (World, TemplateHostile, TemplatesFriendly, ItIsBee, OnlyPooled, obstacle), (), ())
};

} // namespace games::planes
