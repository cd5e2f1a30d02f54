#pragma once

#include "engine/core/Maths.h"
#include "engine/scene/Object.h"

namespace game_host {

/// Leads a value of its object along a curve each time it is played. What it plays on shows only meanwhile, unless
/// `setActiveOnPlayStop` is off.
class UIPlayTween : public engine::Component {
public:
    bool setActiveOnPlayStop = true;
    bool useSetActiveForComponent = false; ///< switches only this component
    engine::Curve tweenCurve; ///< over 0..1
    float durationSec = 1;

    void Play(); ///< from the start
    void Stop();

protected:
    virtual void SetStartValues() = 0;
    virtual void OnTimeStep(float eased) = 0; ///< 0: from, 1: to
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
