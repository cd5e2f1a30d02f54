#pragma once

#include "games/hunt/enemies/EnemyControl.h"

namespace games::hunt {

/// Base of effects that make a dragon disappear. Runs its stages whenever its object is activated, then deactivates it.
/// At the end it returns the dragon's model, if it took it, and forgets the dragon.
class CustomEffect : public engine::Component {
public:
    void GetEnemyInformation(EnemyControl* hit) { enemy = hit; }
    void Release(); ///< call before the object is destroyed

    void OnEnabled() override;
    void OnDisabled() override { StopAllRoutines(); }

protected:
    virtual void OnBegin() {}
    virtual engine::Routine EffectRoutine() = 0;

    void TakeModel(); ///< makes the model turn and shrink with the effect
    EnemyControl* Enemy() const { return enemy; }
    static engine::Routine Scale(engine::Object& object, float from, float to, float duration);

private:
    engine::Routine Run();

    engine::Ref<EnemyControl> enemy;

    BOOST_DESCRIBE_CLASS(CustomEffect, (Component), (), (), ())
};

/// A black hole that opens at the dragon and draws it in.
class BlackHoleEffect : public CustomEffect {
public:
    float showTime = 0.3f, stageDelay = 0, intakeTime = 0.5f, hideTime = 0.2f;

protected:
    void OnBegin() override; ///< turns towards the camera
    engine::Routine EffectRoutine() override;

private:
    BOOST_DESCRIBE_CLASS(BlackHoleEffect, (CustomEffect), (showTime, stageDelay, intakeTime, hideTime), (), ())
};

/// Spins and shrinks together with the dragon.
class CollapseEffect : public CustomEffect {
public:
    float rotationSpeed = 360; ///< degrees per second
    float showTime = 0.3f, stageDelay = 0, hideTime = 0.7f;
    float startSize = 0, finishSize = 0;

    void OnFrame(float seconds) override;

protected:
    engine::Routine EffectRoutine() override;

private:
    float angle = 0;

    BOOST_DESCRIBE_CLASS(CollapseEffect, (CustomEffect),
                         (rotationSpeed, showTime, stageDelay, hideTime, startSize, finishSize), (), ())
};

/// Swells once together with the dragon, then shrinks with it.
class CompressionEffect : public CustomEffect {
public:
    float increaseTime = 0.3f, stageDelay = 0, reductionTime = 0.6f;
    float increaseSize = 1.2f, reductionSize = 0;

protected:
    engine::Routine EffectRoutine() override;

private:
    BOOST_DESCRIBE_CLASS(CompressionEffect, (CustomEffect),
                         (increaseTime, stageDelay, reductionTime, increaseSize, reductionSize), (), ())
};

} // namespace games::hunt
