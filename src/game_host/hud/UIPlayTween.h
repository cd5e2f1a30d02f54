#pragma once

#include "engine/core/Maths.h"
#include "engine/scene/Object.h"

namespace game_host {

/// Base of animations that move a value of their object along a curve each time they are played. The object is visible
/// only during the animation, unless `setActiveOnPlayStop` is false.
class UIPlayTween : public engine::Component {
public:
    bool setActiveOnPlayStop = true;
    bool useSetActiveForComponent = false; ///< enables and disables only this component, not its object
    engine::Curve tweenCurve; ///< easing curve of the animation
    float durationSec = 1;

    void Play(); ///< starts from the beginning, even during an animation
    void Stop();

protected:
    virtual void SetStartValues() = 0;
    /// Applies the value for this progress: 0 is the start value, 1 the end value.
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
