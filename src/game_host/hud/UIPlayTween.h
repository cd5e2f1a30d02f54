#pragma once

#include "engine/core/Maths.h"
#include "engine/scene/Object.h"

namespace game_host {

/// Base of components that animate a property of their object. Play() starts the animation. By default, the object is
/// hidden when the animation ends. The first two fields can change this.
class UIPlayTween : public engine::Component {
public:
    bool setActiveOnPlayStop = true; ///< if false, the object stays visible after the animation
    /// If true, only this component is disabled after the animation. The object stays visible.
    bool useSetActiveForComponent = false;
    engine::Curve tweenCurve; ///< easing curve of the animation
    float durationSec = 1;

    void Play(); ///< starts the animation from the beginning, even if it is already running
    void Stop();

protected:
    virtual void SetStartValues() = 0;
    /// Interpolates the animated property between its start value (`eased` is 0) and its end value (`eased` is 1).
    virtual void OnTimeStep(float eased) = 0;
    virtual void OnStart() {}
    virtual void OnStop() {}
    virtual void OnTweenEnd() {}

private:
    void SetActiveIfNeed(bool active);
    engine::Routine TweenRoutine();

    std::optional<engine::RoutineHandle> routine;

    BOOST_DESCRIBE_CLASS(UIPlayTween, (Component),
                         (setActiveOnPlayStop, useSetActiveForComponent, tweenCurve, durationSec, Play, Stop), (), ())
};

} // namespace game_host
