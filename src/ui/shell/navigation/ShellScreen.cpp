#include "ui/shell/navigation/ShellScreen.h"

#include "framework/phone/AndroidBackBtnHandler.h"

namespace ui::shell {

using framework::AndroidBackBtnHandler;
using Side = framework::ScreenShowAnimationDir;

void ShellScreen::Show(Side moveFromScreenSide) {
    if (auto* backKey = AndroidBackBtnHandler::Instance())
        backKey->AddCallback({this, &ShellScreen::GoBack});
    if (moveFromScreenSide != Side::None)
        SetInFront(true);
    UIScreen::Show(moveFromScreenSide);
}

void ShellScreen::Hide(Side moveToScreenSide) {
    if (Lifetime().expired())
        return;
    if (auto* backKey = AndroidBackBtnHandler::Instance())
        backKey->RemoveCallback({this, &ShellScreen::GoBack});
    if (!GetObject().IsActiveInHierarchy())
        return;
    SetInFront(moveToScreenSide != Side::None);
    UIScreen::Hide(moveToScreenSide);
}

/// Moves this screen in front of all others, or behind them. A screen that slides in or out must be in front.
void ShellScreen::SetInFront(bool inFront) {
    if (auto* parent = GetObject().Parent())
        GetObject().SetSiblingIndex(inFront ? parent->ChildCount() - 1 : 0);
}

void ShellScreen::GoBack() {
    if (AcceptsInput())
        OnBackPressed();
}

} // namespace ui::shell
