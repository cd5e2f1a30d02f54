#pragma once

#include "games/space/battle/Healer.h"
#include "games/space/battle/SpaceAsteroid.h"
#include "games/space/battle/SpaceHostile.h"
#include "games/space/fleet/SpacePlayersController.h"

namespace games::space {

/// Sends hostile ships, asteroids and healers towards each player's ship, at random intervals. Healers are items that
/// repair the ship.
class SpaceHostileController : public game_host::GameController {
public:
    engine::Ref<GalaxyHolder> galaxyHolder;
    engine::Ref<SpacePlayersController> playersController;
    engine::Ref<engine::Object> HostileTemplate, HealerTemplate;
    engine::Ref<engine::Object> Asteroid1Template, Asteroid2Template, Asteroid3Template;

    void Spawn(PlayerSpaceship& ship); ///< sends a hostile ship, an asteroid or a healer, selected at random
    void SpawnHostile(PlayerSpaceship& ship); ///< sends a hostile ship, unless the player's ship already has an enemy
    void SpawnObstacle(PlayerSpaceship& ship); ///< sends an asteroid
    /// Sends a healer. If the previous healer was sent too recently, sends a hostile ship or an asteroid instead.
    void SpawnHealer(PlayerSpaceship& ship);

    void OnFrame(float seconds) override;

protected:
    void Init() override;
    void DeInit() override;

private:
    static constexpr float minSpawnRateFactor = 0.3f, maxSpawnRateFactor = 2.5f;
    /// Objects appear at the slowest rate if SuccessMeter::ClosenessToTarget() is below 1 by this value or more.
    static constexpr float spawnRateClosenessRange = 0.3f;

    struct TimeContainer {
        flight::SpawnTimer timer;
        float Max = 0; ///< seconds to wait before the next object appears
    };
    template <class T>
    using Pool = framework::core::ResourcePool<T>;

    static float RandomSpawnDelay();
    static bool CanSpawn();
    static float SpawnRateFactor();
    /// Sends an object from the pool towards the ship.
    template <class T>
    T& Send(Pool<T>& pool, PlayerSpaceship& ship);

    std::vector<Pool<SpaceAsteroid>> asteroidsPools;
    std::vector<Pool<SpaceHostile>> poolHostiles; ///< contains one pool while the game runs; otherwise empty
    std::vector<Pool<Healer>> poolHealers; ///< contains one pool while the game runs; otherwise empty
    std::vector<TimeContainer> spawnTimers; ///< one for each player's ship; the index is PlayerSpaceship::Id
    /// For each player's ship, the seconds since a healer was last sent to it. The index is PlayerSpaceship::Id.
    std::vector<float> healerTimers;

    BOOST_DESCRIBE_CLASS(SpaceHostileController, (EntryGameControllerBase),
                         (galaxyHolder, playersController, HostileTemplate, HealerTemplate, Asteroid1Template,
                          Asteroid2Template, Asteroid3Template),
                         (), ())
};

} // namespace games::space
