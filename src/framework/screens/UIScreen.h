#pragma once

#include "framework/screens/IChangeableFont.h"
#include "widgets/InputListener.h"
#include "widgets/Tweens.h"

#include <cstdint>

namespace framework {

class HUD;

enum class ScreenState : uint8_t { Hidden = 0, Showing = 1, ProcessShow = 2, ProcessHide = 3 };
enum class ScreenShowAnimationDir : uint8_t { None = 0, Top = 1, Right = 2, Bottom = 3, Left = 4 };

/// A page that fills the display. It slides in and out, or appears without animation.
///
/// In the scene it needs a root widget, and a position tween whose onFinished is connected to OnTweenFinish.
///
/// A screen ignores touches while it slides in or out. When a slide begins, InputRouter ignores all touches until the
/// next screen is fully visible. If the next screen appears without animation, it can be used at once, except where the
/// old screen still covers it.
class UIScreen : public engine::Component, public ISettableFont, public widgets::InputListener {
public:
    static constexpr float SCREEN_ANIMATION_DURATION = 0.25f;
    static constexpr float HIDE_NO_ANIMATION_DELAY = 0.2f;

    glm::vec3 InitialPosition{0}; ///< position when the screen was created; restored when the screen is hidden
    ScreenState State = ScreenState::Hidden;
    engine::Ref<HUD> Hud;

    /// Slides the screen in. If the side is None, shows it without animation. Cancels a pending Hide().
    virtual void Show(ScreenShowAnimationDir moveFromScreenSide);
    /// Slides the screen out. If the side is None, hides it after HIDE_NO_ANIMATION_DELAY.
    virtual void Hide(ScreenShowAnimationDir moveToScreenSide);
    virtual void Close(); ///< destroys the screen

    /// Returns false while the screen slides in or out, because a tap may have been meant for another screen.
    bool AcceptsInput() const override { return State == ScreenState::Showing; }
    void OnTweenFinish() { onTweenFinishCallback(); }
    void OnUpdateScreensRootWidget(glm::vec2 size);

    void OnCreated() override;
    void OnStarted() override;

protected:
    engine::Ref<widgets::Widget> rootWidget;
    engine::Ref<widgets::TweenPosition> tweenPosition;

private:
    glm::vec3 OffscreenPosition(ScreenShowAnimationDir side) const; ///< just outside the display, on this side
    void FindHud();
    void Slide(glm::vec3 from, glm::vec3 to, void (UIScreen::*end)());
    engine::Routine WaitShowAnimation();
    void EndShow();
    void EndHide();

    engine::Callback<> onTweenFinishCallback;
    engine::RoutineHandle pendingHide;

    BOOST_DESCRIBE_CLASS(UIScreen, (Component), (OnTweenFinish), (rootWidget, tweenPosition), ())
};

} // namespace framework
