#pragma once

#include "widgets/InputListener.h"
#include "widgets/Tween.h"

namespace widgets {

enum class PlayTrigger { None, OnClick, OnPress };
BOOST_DESCRIBE_ENUM(PlayTrigger, None, OnClick, OnPress)

/// Plays all tweens on `target`, or on this component's object if `target` is null.
class PlayTween : public engine::Component, public InputListener {
public:
    engine::Ref<engine::Object> target;
    PlayTrigger trigger = PlayTrigger::None;
    bool toggles = false; ///< if true, clicks play the tweens forwards and backwards in turn

    void Play(bool forward);
    void PlayForward() { Play(true); }
    void PlayReverse() { Play(false); }

    void OnClick() override;
    void OnPress(bool down) override;

private:
    bool playsForwardNext = true;

    BOOST_DESCRIBE_CLASS(PlayTween, (Component), (target, trigger, toggles, PlayForward, PlayReverse), (), ())
};

} // namespace widgets
