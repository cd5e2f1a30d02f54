#pragma once

#include "games/hunt/enemies/EnemyControl.h"

namespace games::hunt {

/// Base class for effects that make a dragon disappear. The effect starts when its object is activated, and deactivates
/// the object at the end. If the effect has called AttachEnemyModel(), the dragon gets its model back at the end.
class CustomEffect : public engine::Component {
public:
    void GetEnemyInformation(EnemyControl* hit) { enemy = hit; }
    /// Reverses AttachEnemyModel(). Call before the effect is destroyed. Otherwise, the model would be destroyed too.
    void Release();

    void OnEnabled() override;
    void OnDisabled() override { StopAllRoutines(); }

protected:
    virtual engine::Routine EffectRoutine() = 0;

    /// Makes the dragon's model a child of this object, so that both rotate and shrink together.
    void AttachEnemyModel();
    EnemyControl* Enemy() const { return enemy; }
    static engine::Routine Scale(engine::Object& object, float from, float to, float duration);

private:
    engine::Routine Run();

    engine::Ref<EnemyControl> enemy;

    BOOST_DESCRIBE_CLASS(CustomEffect, (Component), (), (), ())
};

/// A black hole that opens at the dragon and pulls it in.
class BlackHoleEffect : public CustomEffect {
public:
    float showTime = 0.3f, stageDelay = 0, intakeTime = 0.5f, hideTime = 0.2f;

protected:
    engine::Routine EffectRoutine() override;

private:
    void TurnToCamera();

    BOOST_DESCRIBE_CLASS(BlackHoleEffect, (CustomEffect), (showTime, stageDelay, intakeTime, hideTime), (), ())
};

/// An effect that spins and shrinks together with the dragon.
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

/// An effect that grows, then shrinks together with the dragon.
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
