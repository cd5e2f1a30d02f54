#pragma once

#include "games/hunt/enemies/EnemyControl.h"

namespace games::hunt {

/// Base of what folds a dragon away: runs its stages each time its object is switched on, and switches it off at the
/// end. It always gives back a model that it took, and then knows no dragon any more.
class CustomEffect : public engine::Component {
public:
    void GetEnemyInformation(EnemyControl* hit) { enemy = hit; }
    void Release(); ///< before the object goes

    void OnEnabled() override;
    void OnDisabled() override { StopAllRoutines(); }

protected:
    virtual void OnBegin() {}
    virtual engine::Routine EffectRoutine() = 0;

    void TakeModel(); ///< it now turns and shrinks with the effect
    EnemyControl* Enemy() const { return enemy; }
    static engine::Routine Scale(engine::Object& object, float from, float to, float duration);

private:
    engine::Routine Run();

    engine::Ref<EnemyControl> enemy;

    BOOST_DESCRIBE_CLASS(CustomEffect, (Component), (), (), ())
};

/// Opens before the dragon, and draws it in.
class BlackHoleEffect : public CustomEffect {
public:
    float showTime = 0.3f, stageDelay = 0, intakeTime = 0.5f, hideTime = 0.2f;

protected:
    void OnBegin() override; ///< faces the camera
    engine::Routine EffectRoutine() override;

private:
    BOOST_DESCRIBE_CLASS(BlackHoleEffect, (CustomEffect), (showTime, stageDelay, intakeTime, hideTime), (), ())
};

/// Spins faster than the eye, and the dragon with it, until both are a spark.
class CollapseEffect : public CustomEffect {
public:
    float rotationSpeed = 360; ///< degrees a second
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

/// Breathes in once more with the dragon, and then folds it small.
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
