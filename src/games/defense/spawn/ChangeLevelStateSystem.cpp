#include "games/defense/spawn/ChangeLevelStateSystem.h"

#include "engine/core/Log.h"

namespace games::defense {

void ChangeLevelStateSystem::OnGameEntered() {
    if (!player || !player->Get<Fire>())
        engine::Log::Error("Change level state: Component Fire for Player don't find");
    SetNewLevelState();
    Player().OnChanged.AddUnique({this, &ChangeLevelStateSystem::OnPlayerChangedHandler});
}

void ChangeLevelStateSystem::SetNewLevelState() {
    const LevelState& level = CurrentState();
    if (auto* fire = player ? player->Get<Fire>() : nullptr) {
        fire->SetProjectile(level.attackPrefab);
        if (level.failAttackPrefab)
            fire->SetProjectileFail(level.failAttackPrefab);
    }
    if (level.weapon) {
        if (currentWeapon)
            currentWeapon->Destroy();
        currentWeapon = &engine::World::Get().Instantiate(*level.weapon, rootWeapon);
    }
    OnLevelStateChanged(level);
}

void ChangeLevelStateSystem::OnPlayerChangedHandler() {
    CalculateWeaponPoints();
    const bool isLast = currentStateIndex + 1 == int(states.size());
    if (weaponPoints >= CurrentState().maxPoints && !isLast) {
        SetCurrentStateIndex(currentStateIndex + 1);
        SetNewLevelState();
    }
    if (weaponPoints < CurrentState().minPoints) {
        SetCurrentStateIndex(currentStateIndex - 1);
        SetNewLevelState();
    }
    CalculatePercentageToNextLevel();
}

void ChangeLevelStateSystem::CalculateWeaponPoints() {
    const float points = Player().Points();
    weaponPoints += std::max(points - pointsLocal, 0.f);
    pointsLocal = points;
}

void ChangeLevelStateSystem::CalculatePercentageToNextLevel() {
    const LevelState& level = CurrentState();
    percentegeToNextLevel = (weaponPoints - level.minPoints) / (level.maxPoints - level.minPoints);
    OnPercentageTonextLevelChanged(percentegeToNextLevel);
}

} // namespace games::defense
