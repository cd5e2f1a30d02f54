#include "widgets/Tween.h"

namespace widgets {

void Tween::Play(bool forward) {
    isForward = forward;
    waited = 0;
    SetEnabled(true);
}

void Tween::ResetToBeginning() {
    factor = isForward ? 0 : 1;
    waited = 0;
    Sample();
}

void Tween::JumpToEnd() {
    factor = isForward ? 1 : 0;
    Sample();
    SetEnabled(false);
}

void Tween::OnFrame(float seconds) {
    waited += seconds;
    if (waited <= delay && delay > 0)
        return;
    float step = duration > 0 ? seconds / duration : 1;
    factor += isForward ? step : -step;
    bool atEnd = isForward ? factor >= 1 : factor <= 0;
    if (atEnd && style == TweenStyle::Loop)
        factor -= std::floor(factor);
    if (atEnd && style == TweenStyle::PingPong) {
        factor = isForward ? 2 - factor : -factor;
        isForward = !isForward;
    }
    factor = engine::Clamp01(factor);
    Sample();
    if (!atEnd || style != TweenStyle::Once)
        return;
    SetEnabled(false);
    onFinished.Raise();
}

} // namespace widgets
