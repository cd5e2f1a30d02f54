#pragma once

#include "engine/core/Event.h"
#include "engine/core/Maths.h"
#include "engine/scene/Component.h"

namespace widgets {

enum class TweenStyle { Once, Loop, PingPong };
BOOST_DESCRIBE_ENUM(TweenStyle, Once, Loop, PingPong)

/// Animates a value from one end to the other while it is enabled. To start it later, author it with enabled="false".
class Tween : public engine::Component {
public:
    engine::Curve curve;
    TweenStyle style = TweenStyle::Once;
    float duration = 1;
    float delay = 0;
    engine::Event<> onFinished; ///< at the end of each play, even if it was already there; only for TweenStyle::Once

    void PlayForward() { Play(true); }
    void PlayReverse() { Play(false); }
    void Play(bool forward);
    void ResetToBeginning(); ///< jumps to the beginning of its direction
    void JumpToEnd(); ///< jumps to the end of its direction and stops, without raising onFinished
    bool IsForward() const { return isForward; }

    void OnFrame(float seconds) override;

protected:
    virtual void Apply(float eased) = 0; ///< 0 is `from`, 1 is `to`; the curve may exceed this range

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
