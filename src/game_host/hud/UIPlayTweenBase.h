#pragma once

#include "engine/core/Maths.h"
#include "engine/scene/Object.h"

namespace game_host {

/// Base class of components that animate their object. By default, the object is only visible during the animation.
class UIPlayTweenBase : public engine::Component {
public:
    /// If true, Play() shows the object, and Stop() or the end of the animation hides it.
    bool setActiveOnPlayStop = true;
    /// If true, `setActiveOnPlayStop` enables and disables this component instead of showing and hiding the object.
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

    BOOST_DESCRIBE_CLASS(UIPlayTweenBase, (Component),
                         (setActiveOnPlayStop, useSetActiveForComponent, tweenCurve, durationSec, Play, Stop), (), ())
};

} // namespace game_host
