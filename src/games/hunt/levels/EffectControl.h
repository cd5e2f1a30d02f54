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

/// Base of the three effects of a shot. When the level changes, the new effects are created at once, but replace the
/// old ones only after the new weapon has appeared.
class EffectControl : public engine::Component {
public:
    float delay = 0; ///< seconds before the effect starts

    virtual void OnLevelStateChanged(LevelState* level) = 0;
    virtual void OnCurrentWeaponModelChanged(engine::Object*) {}
    void OnEffectsChanged();

protected:
    /// Returns an inactive copy of the original, or null if there is none.
    static engine::Object* MakeHidden(engine::Object* original);
    /// Returns the model that the effect has taken from a dragon, then deactivates the effect.
    static void SwitchOff(engine::Object& effect);

    engine::Ref<engine::Object> effectObject, newEffect;

private:
    BOOST_DESCRIBE_CLASS(EffectControl, (Component),
                         (delay, OnLevelStateChanged, OnCurrentWeaponModelChanged, OnEffectsChanged), (), ())
};

/// Plays the effect at the weapon.
class ShootWeaponEffect : public EffectControl {
public:
    void PlayEffect();
    void OnLevelStateChanged(LevelState* level) override { newEffect = MakeHidden(level->ShootEffect); }
    void OnCurrentWeaponModelChanged(engine::Object* weapon) override;

private:
    BOOST_DESCRIBE_CLASS(ShootWeaponEffect, (EffectControl), (PlayEffect), (), ())
};

/// Moves an effect from the weapon to the position where the dragon is when the movement starts.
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

/// Stops the dragon that was hit, plays the effect at its position, and removes it after KillingDelay. Ignores further
/// hits in the meantime.
class HitEffectControl : public EffectControl {
public:
    void PlayEffect(EnemyControl* enemy);
    void OnLevelStateChanged(LevelState* level) override;

private:
    engine::Routine PlayEffectDelayRoutine(EnemyControl* enemy);
    engine::Routine KillDelayRoutine(EnemyControl* enemy);

    /// The effect that gets each dragon that is hit. This is always the newest level's, because it may have replaced
    /// the old one when `delay` is over. If it hasn't, the old effect plays without the dragon, which stays visible
    /// until it is removed.
    engine::Ref<CustomEffect> customEffect;
    float killingTime = 0;
    bool killing = false;

    BOOST_DESCRIBE_CLASS(HitEffectControl, (EffectControl), (PlayEffect), (), ())
};

} // namespace games::hunt
