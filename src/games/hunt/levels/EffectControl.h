#pragma once

#include "games/hunt/levels/CustomEffect.h"
#include "games/hunt/levels/LevelState.h"

namespace games::hunt {

/// Positions on a weapon where effects start.
class EffectPositions : public engine::Component {
public:
    engine::Ref<engine::Object> ShootEffectStartPosition, HitEffectStartPosition;

private:
    BOOST_DESCRIBE_CLASS(EffectPositions, (Component), (ShootEffectStartPosition, HitEffectStartPosition), (), ())
};

/// Base class for the three effects of a shot. When the level changes, the new effects are created at once, but replace
/// the old ones only after the new weapon has appeared.
class EffectControl : public engine::Component {
public:
    float delay = 0; ///< seconds before the effect starts

    virtual void OnLevelStateChanged(LevelState* level) = 0;
    virtual void OnCurrentWeaponModelChanged(engine::Object*) {}
    void OnEffectsChanged();

protected:
    /// Returns null if `original` is null.
    static engine::Object* CreateInactiveCopy(engine::Object* original);
    /// Deactivates the effect. If a dragon's model is attached to the effect, first reattaches the model to the dragon.
    static void SwitchOff(engine::Object& effect);

    engine::Ref<engine::Object> effectObject, nextEffect;

private:
    BOOST_DESCRIBE_CLASS(EffectControl, (Component),
                         (delay, OnLevelStateChanged, OnCurrentWeaponModelChanged, OnEffectsChanged), (), ())
};

/// Plays an effect at the weapon whenever it shoots.
class ShootWeaponEffect : public EffectControl {
public:
    void PlayEffect();
    void OnLevelStateChanged(LevelState* level) override { nextEffect = CreateInactiveCopy(level->ShootEffect); }
    void OnCurrentWeaponModelChanged(engine::Object* weapon) override;

private:
    BOOST_DESCRIBE_CLASS(ShootWeaponEffect, (EffectControl), (PlayEffect), (), ())
};

/// Moves an effect from the weapon to the dragon's position at the start of the movement.
class MovingEffectControl : public EffectControl {
public:
    void PlayEffect(EnemyControl* enemy);
    void OnLevelStateChanged(LevelState* level) override;
    void OnCurrentWeaponModelChanged(engine::Object* weapon) override;

private:
    engine::Routine MoveRoutine(EnemyControl* enemy);

    engine::Ref<engine::Object> startEffectPosition;
    float effectTime = 0;

    BOOST_DESCRIBE_CLASS(MovingEffectControl, (EffectControl), (PlayEffect), (), ())
};

/// Stops the dragon that was hit, plays the effect at its position, and removes the dragon after KillingDelay. Ignores
/// further hits in the meantime.
class HitEffectControl : public EffectControl {
public:
    engine::Event<> effectStarted; ///< raised when the effect appears at the dragon

    void PlayEffect(EnemyControl* enemy);
    void OnLevelStateChanged(LevelState* level) override;

private:
    engine::Routine PlayEffectDelayRoutine(EnemyControl* enemy);
    engine::Routine KillDelayRoutine(EnemyControl* enemy);

    engine::Ref<CustomEffect> customEffect; ///< the component of `nextEffect` that makes a hit dragon disappear
    float killingTime = 0;
    bool killing = false;

    BOOST_DESCRIBE_CLASS(HitEffectControl, (EffectControl), (effectStarted, PlayEffect), (), ())
};

} // namespace games::hunt
