#pragma once

#include "games/hunt/levels/CustomEffect.h"
#include "games/hunt/levels/LevelState.h"

namespace games::hunt {

/// Where effects start at a weapon.
class EffectPositions : public engine::Component {
public:
    engine::Ref<engine::Object> ShootEffectStartPosition, HitEffectStartPosition;

private:
    BOOST_DESCRIBE_CLASS(EffectPositions, (Component), (ShootEffectStartPosition, HitEffectStartPosition), (), ())
};

/// Base of a shot's three effects. A new level brings new ones; they are made ready at once, and take over when the new
/// weapon is there.
class EffectControl : public engine::Component {
public:
    float delay = 0; ///< seconds

    virtual void OnLevelStateChanged(LevelState* level) = 0;
    virtual void OnCurrentWeaponModelChanged(engine::Object*) {}
    void OnEffectsChanged();

protected:
    static engine::Object* MakeHidden(engine::Object* original); ///< none of none
    static void SwitchOff(engine::Object& effect); ///< a dragon that it holds is free first

    engine::Ref<engine::Object> effectObject, newEffect;

private:
    BOOST_DESCRIBE_CLASS(EffectControl, (Component),
                         (delay, OnLevelStateChanged, OnCurrentWeaponModelChanged, OnEffectsChanged), (), ())
};

/// At the weapon.
class ShootWeaponEffect : public EffectControl {
public:
    void PlayEffect();
    void OnLevelStateChanged(LevelState* level) override { newEffect = MakeHidden(level->ShootEffect); }
    void OnCurrentWeaponModelChanged(engine::Object* weapon) override;

private:
    BOOST_DESCRIBE_CLASS(ShootWeaponEffect, (EffectControl), (PlayEffect), (), ())
};

/// Flies from the weapon to where the dragon is at that moment.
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

/// At the dragon, which stops, and is gone after a while. One at a time.
class HitEffectControl : public EffectControl {
public:
    void PlayEffect(EnemyControl* enemy);
    void OnLevelStateChanged(LevelState* level) override;

private:
    engine::Routine PlayEffectDelayRoutine(EnemyControl* enemy);
    engine::Routine KillDelayRoutine(EnemyControl* enemy);

    engine::Ref<CustomEffect> customEffect;
    float killingTime = 0;
    bool killing = false;

    BOOST_DESCRIBE_CLASS(HitEffectControl, (EffectControl), (PlayEffect), (), ())
};

} // namespace games::hunt
