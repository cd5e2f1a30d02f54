#include "games/hunt/RegisterHunt.h"

#include "games/hunt/enemies/EnemyMovementLimiter.h"
#include "games/hunt/enemies/TargetEnemyChecker.h"
#include "games/hunt/levels/ChangeLevelStateSystem.h"
#include "games/hunt/levels/EffectControl.h"
#include "games/hunt/levels/LevelStateView.h"
#include "games/hunt/levels/ScoreManager.h"
#include "games/hunt/scope/AimViews.h"
#include "games/hunt/scope/DevicePlayerController.h"
#include "games/hunt/scope/EnemyTracker.h"
#include "games/hunt/scope/ScopeChargeSounds.h"
#include "games/hunt/scope/ScopeEnemySetter.h"
#include "games/hunt/scope/ScopeViews.h"
#include "games/hunt/scope/ShootSystem.h"
#include "games/hunt/tools/DebugUI.h"
#include "games/hunt/tools/IntVariableView.h"

namespace games::hunt {

void RegisterHunt() {
    engine::RegisterComponents<
        AllScopeScale, BlackHoleEffect, CameraZoomEffect, ChangeLevelStateSystem, CircleScopeColor, CircleScopeView,
        CollapseEffect, CompressionEffect, CubeArea, DebugUI, DevicePlayerController, EffectPositions, EnemyCollection,
        EnemyControl, EnemyMovementLimiter, EnemySpawner, EnemyTracker, HitEffectControl, IntVariableView, LevelState,
        LevelStateView, MainCamera, MovingEffectControl, ScopeBillboard, ScopeColor, ScopeEnemySetter, ScopeMover,
        ScopeChargeSounds, ScopeProgress, ScopeProgressView, ScopeRotate, ScopeScaler, ScopeZoneView, ScoreManager,
        ShootSystem, ShootWeaponEffect, TargetEnemyChecker, TriangleDrawer, UIScope, WeaponDisplay,
        WeaponDisplayChangePosition>();
}

} // namespace games::hunt
