#pragma once

#include "engine/core/Event.h"
#include "engine/core/Maths.h"
#include "engine/scene/Component.h"

namespace widgets {

enum class TweenStyle { Once, Loop, PingPong };
BOOST_DESCRIBE_ENUM(TweenStyle, Once, Loop, PingPong)

/// Animates a value while the component is enabled. To start it later, set enabled="false" in the scene file, and call
/// Play().
class Tween : public engine::Component {
public:
    engine::Curve curve;
    TweenStyle style = TweenStyle::Once;
    float duration = 1;
    float delay = 0;
    /// Raised when an animation with TweenStyle::Once ends. Also raised after Play() if the animated value was already
    /// at its end value.
    engine::Event<> onFinished;

    void PlayForward() { Play(true); }
    void PlayReverse() { Play(false); }
    void Play(bool forward);
    void ResetToBeginning(); ///< jumps to the start value for the current direction
    void JumpToEnd(); ///< jumps to the end value for the current direction, and stops without raising onFinished
    bool IsForward() const { return isForward; }

    void OnFrame(float seconds) override;

protected:
    virtual void Apply(float eased) = 0; ///< 0 sets `from`, 1 sets `to`; the curve can return values outside this range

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
