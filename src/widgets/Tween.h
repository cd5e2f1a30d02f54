#pragma once

#include "engine/core/Event.h"
#include "engine/core/Maths.h"
#include "engine/scene/Component.h"

namespace widgets {

enum class TweenStyle { Once, Loop, PingPong };
BOOST_DESCRIBE_ENUM(TweenStyle, Once, Loop, PingPong)

/// Leads a value from one end to the other. It runs while it is enabled, so one that shall wait is authored with
/// enabled="false".
class Tween : public engine::Component {
public:
    engine::Curve curve;
    TweenStyle style = TweenStyle::Once;
    float duration = 1;
    float delay = 0;
    engine::Event<> onFinished; ///< once for each play, also when it already stood at that end

    void PlayForward() { Play(true); }
    void PlayReverse() { Play(false); }
    void Play(bool forward);
    void ResetToBeginning(); ///< of its direction
    void JumpToEnd(); ///< of its direction, at once, and stops without an event
    bool IsForward() const { return isForward; }

    void OnFrame(float seconds) override;

protected:
    virtual void Apply(float eased) = 0; ///< 0: from, 1: to; the curve may go beyond

private:
    void Sample() { Apply(curve.At(factor)); }

    float factor = 0;
    float waited = 0;
    bool isForward = true;

    BOOST_DESCRIBE_CLASS(Tween, (Component),
                         (curve, style, duration, delay, onFinished, PlayForward, PlayReverse, ResetToBeginning,
                          JumpToEnd),
                         (), ())
};

} // namespace widgets
