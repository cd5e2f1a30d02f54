#include "widgets/Tweens.h"

#include "widgets/Panel.h"

namespace widgets {

void TweenAlpha::Apply(float eased) {
    float alpha = from + (to - from) * eased;
    if (auto* panel = Get<Panel>())
        panel->alpha = alpha;
    else if (auto* widget = Get<Widget>())
        widget->SetAlpha(alpha);
}

float TweenFill::Value() const {
    auto* image = Get<Image>();
    return image ? float(image->fillAmount) : 0;
}

void TweenFill::SetValue(float amount) {
    if (auto* image = Get<Image>())
        image->fillAmount = amount;
}

TweenFill& TweenFill::Begin(engine::Object& object, float duration, float fill) {
    auto* tween = object.Get<TweenFill>();
    if (!tween)
        tween = &object.Add<TweenFill>();
    tween->duration = duration;
    tween->SetStartToCurrentValue();
    tween->to = fill;
    tween->Play(true);
    tween->ResetToBeginning();
    if (duration <= 0)
        tween->JumpToEnd();
    return *tween;
}

} // namespace widgets
