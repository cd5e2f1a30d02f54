#include "framework/screens/UIScreen.h"

#include "framework/screens/HUD.h"
#include "widgets/InputRouter.h"
#include "widgets/UiRoot.h"

namespace framework {

using Side = ScreenShowAnimationDir;

void UIScreen::OnCreated() {
    InitialPosition = GetTransform().LocalPosition();
}

void UIScreen::OnStarted() {
    FindHud();
}

void UIScreen::FindHud() {
    if (!Hud)
        Hud = HUD::Find();
}

void UIScreen::Show(Side moveFromScreenSide) {
    State = ScreenState::ProcessShow;
    pendingHide.Stop();
    onTweenFinishCallback = nullptr;
    if (tweenPosition)
        tweenPosition->SetEnabled(false);

    FindHud();
    GetObject().SetActive(true);
    if (moveFromScreenSide == Side::None) {
        GetTransform().SetLocalPosition(glm::vec3(0));
        return EndShow();
    }
    Slide(OffscreenPosition(moveFromScreenSide), glm::vec3(0), &UIScreen::EndShow);
}

void UIScreen::Hide(Side moveToScreenSide) {
    if (Lifetime().expired())
        return;
    State = ScreenState::ProcessHide;
    if (moveToScreenSide == Side::None) {
        if (!pendingHide.IsRunning())
            pendingHide = StartRoutine(WaitShowAnimation());
        return;
    }
    Slide(GetTransform().LocalPosition(), OffscreenPosition(moveToScreenSide), &UIScreen::EndHide);
}

void UIScreen::Close() {
    if (!Lifetime().expired())
        GetObject().Destroy();
}

void UIScreen::OnUpdateScreensRootWidget(glm::vec2 size) {
    if (rootWidget)
        rootWidget->SetSize(int(size.x), int(size.y));
}

glm::vec3 UIScreen::OffscreenPosition(Side side) const {
    const glm::vec2 size = rootWidget ? rootWidget->LocalSize() : GetObject().size;
    switch (side) {
    case Side::Top:
        return {0, size.y, 0};
    case Side::Right:
        return {size.x, 0, 0};
    case Side::Bottom:
        return {0, -size.y, 0};
    case Side::Left:
        return {-size.x, 0, 0};
    case Side::None:
        break;
    }
    return GetTransform().LocalPosition();
}

void UIScreen::Slide(glm::vec3 from, glm::vec3 to, void (UIScreen::*end)()) {
    widgets::InputRouter::Get().ignorePointerInput = true;
    onTweenFinishCallback = engine::Callback<>(this, end);
    if (rootWidget)
        rootWidget->RemoveAnchors(); // anchors would keep the screen from sliding
    GetTransform().SetLocalPosition(from);
    if (!tweenPosition)
        return OnTweenFinish();
    tweenPosition->from = from;
    tweenPosition->to = to;
    tweenPosition->ResetToBeginning();
    tweenPosition->PlayForward();
}

engine::Routine UIScreen::WaitShowAnimation() {
    co_await engine::Seconds(HIDE_NO_ANIMATION_DELAY);
    EndHide();
}

void UIScreen::EndShow() {
    if (rootWidget) {
        rootWidget->SetAnchor(rootWidget->GetObject().Parent());
        if (auto* display = GetObject().GetInSelfOrParents<widgets::UiRoot>())
            display->Layout(); // needed for the first screen, which is shown before the UI has been laid out
        if (Hud)
            Hud->UpdateScreensRootWidget(rootWidget->LocalSize());
    }
    widgets::InputRouter::Get().ignorePointerInput = false;
    State = ScreenState::Showing;
}

void UIScreen::EndHide() {
    if (rootWidget)
        rootWidget->RemoveAnchors();
    GetTransform().SetLocalPosition(InitialPosition);
    GetObject().SetActive(false);
    State = ScreenState::Hidden;
}

} // namespace framework
