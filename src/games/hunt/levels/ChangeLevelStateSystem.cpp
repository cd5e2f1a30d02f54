#include "games/hunt/levels/ChangeLevelStateSystem.h"

#include "engine/core/Clock.h"
#include "engine/scene/World.h"

namespace games::hunt {

void ChangeLevelStateSystem::OnCreated() {
    rootWeapon->DestroyChildren();
}

void ChangeLevelStateSystem::OnGameEntered() {
    if (states.empty())
        return;
    const auto& points = HuntSettings().LevelPoints;
    for (size_t i = 0; i < std::min(points.size(), states.size()); ++i) {
        states[i]->MinPoints = float(points[i].min);
        states[i]->MaxPoints = float(points[i].max);
    }
    currentStateIndex = 0;
    ChangeLevel();
    onPercentageToNextLevelChanged(0);
    Player().OnChanged.Add({this, &ChangeLevelStateSystem::OnPlayerChanged});
}

void ChangeLevelStateSystem::OnGameExiting() {
    Player().OnChanged.Remove({this, &ChangeLevelStateSystem::OnPlayerChanged});
}

void ChangeLevelStateSystem::OnPlayerChanged() {
    const LevelState& level = *states[currentStateIndex];
    if (Player().Points() >= level.MaxPoints)
        SwitchToLevel(std::min(currentStateIndex + 1, states.size() - 1));
    else if (Player().Points() < level.MinPoints)
        SwitchToLevel(currentStateIndex ? currentStateIndex - 1 : 0);
    ShowProgress();
}

void ChangeLevelStateSystem::SwitchToLevel(size_t index) {
    currentStateIndex = index;
    ChangeLevel();
}

void ChangeLevelStateSystem::ShowProgress() {
    const LevelState& level = *states[currentStateIndex];
    const float whole = level.MaxPoints - level.MinPoints;
    onPercentageToNextLevelChanged(whole != 0 ? (Player().Points() - level.MinPoints) / whole : 0);
}

void ChangeLevelStateSystem::ChangeLevel() {
    LevelState* level = states[currentStateIndex];
    if (!level->Weapon || level == prevLevelState)
        return;
    StopAllRoutines();
    prevLevelState = level;
    onLevelStateChanged(level);
    StartRoutine(ChangeWeaponRoutine());
}

engine::Routine ChangeLevelStateSystem::ChangeWeaponRoutine() {
    const LevelState& level = *prevLevelState;
    const bool isFirst = !currentWeapon;
    if (!isFirst) {
        co_await engine::Seconds(weaponChangeDelay);
        co_await MoveWeapon(glm::vec3(0), animationPosition, animationHideTime);
        currentWeapon->Destroy();
    }
    currentWeapon = &engine::World::Get().Instantiate(*level.Weapon, rootWeapon);
    if (!isFirst)
        co_await MoveWeapon(animationPosition, glm::vec3(0), animationShowTime);
    onWeaponModelChanged(currentWeapon);
    co_await engine::Seconds(effectChangeDelay);
    onEffectsChanged(states[currentStateIndex]);
}

engine::Routine ChangeLevelStateSystem::MoveWeapon(glm::vec3 from, glm::vec3 to, float duration) {
    for (float elapsed = 0; elapsed < duration; elapsed += engine::Clock::Get().Delta()) {
        rootWeapon->transform.SetLocalPosition(engine::Lerp(from, to, elapsed / duration));
        co_await engine::NextFrame();
    }
}

} // namespace games::hunt
