#pragma once

#include "games/space/battle/Healer.h"
#include "games/space/battle/SpaceAsteroid.h"
#include "games/space/battle/SpaceHostile.h"
#include "games/space/fleet/SpacePlayersController.h"

namespace games::space {

/// Sends each ship something to meet, after times of its own: a hostile ship, an asteroid or a healer.
class SpaceHostileController : public game_host::GameController {
public:
    engine::Ref<GalaxyHolder> galaxyHolder;
    engine::Ref<SpacePlayersController> playersController;
    engine::Ref<engine::Object> HostileTemplate, HealerTemplate;
    engine::Ref<engine::Object> Asteroid1Template, Asteroid2Template, Asteroid3Template;

    void Spawn(PlayerSpaceship& ship); ///< any of the three
    void SpawnHostile(PlayerSpaceship& ship); ///< unless it has one already
    void SpawnObstacle(PlayerSpaceship& ship);
    void SpawnHealer(PlayerSpaceship& ship); ///< or something else, when the last one was there a moment ago

    void OnFrame(float seconds) override;

protected:
    void Init() override;
    void DeInit() override;

private:
    static constexpr float slowest = 0.3f, fastest = 2.5f; ///< outside the frame, and inside
    static constexpr float reach = 0.3f; ///< of the closeness, in which the one becomes the other

    struct TimeContainer {
        flight::SpawnTimer timer;
        float Max = 0; ///< seconds
    };
    template <class T>
    using Pool = framework::core::ResourcePool<T>;

    static float DrawTime();
    static bool IsOpen(); ///< things may come
    static float Pace(); ///< they come so many times as fast
    /// Lets one from the pool fly towards the ship.
    template <class T>
    T& Send(Pool<T>& pool, PlayerSpaceship& ship);

    std::vector<Pool<SpaceAsteroid>> asteroidsPools;
    std::vector<Pool<SpaceHostile>> poolHostiles; ///< one, while the game runs
    std::vector<Pool<Healer>> poolHealers; ///< likewise
    std::vector<TimeContainer> spawnTimers; ///< by the ship's Id
    std::vector<float> healerTimers; ///< seconds since its last healer

    BOOST_DESCRIBE_CLASS(SpaceHostileController, (EntryGameControllerBase),
                         (galaxyHolder, playersController, HostileTemplate, HealerTemplate, Asteroid1Template,
                          Asteroid2Template, Asteroid3Template),
                         (), ())
};

} // namespace games::space
