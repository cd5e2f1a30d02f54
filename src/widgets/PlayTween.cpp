#include "widgets/PlayTween.h"

#include "engine/scene/Object.h"

namespace widgets {

void PlayTween::Play(bool forward) {
    engine::Object& object = target ? *target : GetObject();
    for (auto* tween : object.GetAll<Tween>())
        tween->Play(forward);
}

void PlayTween::OnClick() {
    if (trigger != PlayTrigger::OnClick || !IsActiveAndEnabled())
        return;
    Play(playsForwardNext);
    if (toggles)
        playsForwardNext = !playsForwardNext;
}

void PlayTween::OnPress(bool down) {
    if (trigger == PlayTrigger::OnPress && IsActiveAndEnabled())
        Play(down);
}

} // namespace widgets
