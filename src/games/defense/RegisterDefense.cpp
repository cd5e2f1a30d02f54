#include "games/defense/RegisterDefense.h"

#include "games/defense/aim/Aim.h"
#include "games/defense/aim/AreaDetector.h"
#include "games/defense/aim/FrameAim.h"
#include "games/defense/aim/LineDetectorTarget.h"
#include "games/defense/aim/PlayerMovement.h"
#include "games/defense/aim/TargetDetectedEffect.h"
#include "games/defense/cast/AreaSpellColliderEnabler.h"
#include "games/defense/cast/AttackReady.h"
#include "games/defense/cast/LookAtObject.h"
#include "games/defense/cast/RandomProjectile.h"
#include "games/defense/castle/Archers.h"
#include "games/defense/castle/BattlementsCell.h"
#include "games/defense/castle/CameraShake.h"
#include "games/defense/castle/CustleDestructionSystem.h"
#include "games/defense/castle/EventSources.h"
#include "games/defense/castle/Fortification.h"
#include "games/defense/castle/OnDestroyEventPlay.h"
#include "games/defense/castle/RecoveryEventByAddPoint.h"
#include "games/defense/day/ActivateByTime.h"
#include "games/defense/day/DayLightChanger.h"
#include "games/defense/day/EmbientSound.h"
#include "games/defense/day/SkyByTime.h"
#include "games/defense/enemies/AttackEnd.h"
#include "games/defense/enemies/AttackTriger.h"
#include "games/defense/enemies/CenterEnemy.h"
#include "games/defense/enemies/EnableOutline.h"
#include "games/defense/enemies/EnemySideChanger.h"
#include "games/defense/enemies/MoveForvard.h"
#include "games/defense/enemies/TargetQueue.h"
#include "games/defense/enemies/Zones.h"
#include "games/defense/forest/FailAttackEnemy.h"
#include "games/defense/forest/HitEffects.h"
#include "games/defense/forest/VineGrow.h"
#include "games/defense/hud/AimTargetMovable.h"
#include "games/defense/hud/LevelStateUI.h"
#include "games/defense/hud/LevelUpEffect.h"
#include "games/defense/hud/ShowFPS.h"
#include "games/defense/hud/SpellInHand.h"
#include "games/defense/hud/TargetMarker.h"
#include "games/defense/scenery/Activators.h"
#include "games/defense/scenery/FolowToTarget.h"
#include "games/defense/scenery/Removal.h"
#include "games/defense/spawn/FeedbackTimerSpeed.h"
#include "games/defense/spawn/ReverseStopwatch.h"
#include "games/defense/spawn/Ruler.h"
#include "games/defense/spawn/SpawnerList.h"
#include "games/defense/spawn/SpawnTreesPrefabScript.h"
#include "games/defense/spawn/StartPosition.h"

namespace games::defense {

static void RegisterBattle() {
    engine::RegisterComponents<
        Aim, AimArea, AnimationController, AreaDetector, AreaSpellColliderEnabler, AttackEnd, AttackReady, AttackTriger,
        CenterEnemy, ChangeLevelStateSystem, Destroyer, EnableOutline, Enemy, EnemyAttack, EnemyGroup, EnemySideChanger,
        Fire, FrameAim, LevelState, LineDetectorTarget, LookAtObject, LookAtTarget, MageInitialize, FeedbackTimerSpeed,
        Move, MoveForvard, Player, PlayerController, PlayerRotate, Projectile, RandomProjectile, RemovingHitbox,
        TargetDetectedEffect, SpawnerList, StartPositionWithFrame, StartRandomPosition, Target, TargetObserver,
        TargetQueue, Timer, TriggerIsKillable, Weapon>();
}

static void RegisterSceneryAndEffects() {
    engine::RegisterComponents<
        ActivateAudioByTime, ActivateGOByTime, ActivateLightByTime, ActivateRandomChild, ActivatorOnTap,
        ActivatorOutline, AimTargetMovable, Archers, Battlements, BattlementsCell, BubbleAfterHitEffect,
        BubbleHitEffect, CameraShake, CustleDestructionSystem, DayLightChanger, DayTimeActivation, DestroyIventTrigger,
        DestroyOnStop, DestroyOverParticleSystem, EmbientLightController, EmbientSound, EnemyAttackEffect,
        EnemyStunHitEffect, EventShaker, FailAttackEnemy, FolowToTarget, Fortification, Gate, LevelUpEffect,
        LevelStateUI, LifeTime, LightForestBehavior, LightningEffect, OnDestroyEventPlay, ProgressBarDisplay,
        ProgressDisplay, RecoveryEventByAddPoint, ReverseStopwatch, Ruler, ShowFPS, SkyByTime, SpawnTreesPrefabScript,
        SpellInHand, TargetMarker, TimeController, TornadoEffect, TreeMaterialChanger, VineEffect, VineGrow>();
}

void RegisterDefense() {
    RegisterBattle();
    RegisterSceneryAndEffects();
}

} // namespace games::defense
