#include "games/space/fleet/SpaceHostileController.h"

#include "engine/core/Maths.h"
#include "engine/core/Random.h"
#include "game_host/feedback/SuccessMeter.h"
#include "game_host/session/GameInstanceUtil.h"

namespace games::space {

using engine::Random;

void SpaceHostileController::Init() {
    poolHostiles.emplace_back(HostileTemplate, 0);
    poolHealers.emplace_back(HealerTemplate, 0);
    for (auto& asteroid : {Asteroid1Template, Asteroid2Template, Asteroid3Template})
        asteroidsPools.emplace_back(asteroid, 0);
    for (size_t i = 0; i < playersController->Players().size(); ++i)
        spawnTimers.push_back({{}, RandomSpawnDelay()});
    healerTimers.assign(SpacePlayersController::PlayersColors().size(), 0);
}

void SpaceHostileController::DeInit() {
    poolHostiles.clear();
    poolHealers.clear();
    asteroidsPools.clear();
    spawnTimers.clear();
    healerTimers.clear();
}

float SpaceHostileController::RandomSpawnDelay() {
    return Random::Shared().Range(0.f, SpaceConfig().SpawnTime);
}

bool SpaceHostileController::CanSpawn() {
    auto* game = game_host::GameInstanceUtil::Game();
    if (!game || game->Status().IsMenuPaused())
        return false;
    const auto* device = game->GetDeviceFor(0);
    return device && device->IsConnected() && device->IsElectrodeNormal();
}

/// Returns the speed factor of the spawn timers. The better the player does, the more often new objects appear.
float SpaceHostileController::SpawnRateFactor() {
    const auto* successMeter = game_host::SuccessMeter::Find();
    if (!successMeter)
        return 1;
    const float near = engine::Clamp01(1 - (1 - successMeter->ClosenessToTarget()) / spawnRateClosenessRange);
    return engine::Lerp(minSpawnRateFactor, maxSpawnRateFactor,
                        near * engine::Lerp(0.2f, 1.f, successMeter->RecentSuccess()));
}

void SpaceHostileController::OnFrame(float seconds) {
    if (!IsInitialized() || !CanSpawn())
        return;
    for (size_t i = 0; i < spawnTimers.size(); ++i) {
        if (!spawnTimers[i].timer.Advance(seconds * SpawnRateFactor(), spawnTimers[i].Max))
            continue;
        Spawn(*playersController->Players()[i]);
        spawnTimers[i].Max = RandomSpawnDelay();
    }
    for (float& time : healerTimers)
        time += seconds;
}

void SpaceHostileController::Spawn(PlayerSpaceship& ship) {
    if (!IsInitialized())
        return;
    switch (Random::Shared().Range(0, 3)) {
    case 0:
        return SpawnHostile(ship);
    case 1:
        return SpawnObstacle(ship);
    default:
        return SpawnHealer(ship);
    }
}

template <class T>
T& SpaceHostileController::Send(Pool<T>& pool, PlayerSpaceship& ship) {
    T& thing = pool.Get();
    thing.GetObject().SetParent(galaxyHolder->HostilesContainer);
    thing.SetTarget(ship);
    thing.Play();
    return thing;
}

void SpaceHostileController::SpawnHostile(PlayerSpaceship& ship) {
    if (!ship.HasEnemy())
        ship.SetEnemy(Send(poolHostiles.front(), ship));
}

void SpaceHostileController::SpawnObstacle(PlayerSpaceship& ship) {
    Send(Random::Shared().Pick(asteroidsPools), ship);
}

void SpaceHostileController::SpawnHealer(PlayerSpaceship& ship) {
    float& sinceLast = healerTimers[size_t(ship.Id)];
    if (sinceLast < SpaceConfig().HealerMinSpawnTime)
        return Spawn(ship);
    Send(poolHealers.front(), ship);
    sinceLast = 0;
}

} // namespace games::space
