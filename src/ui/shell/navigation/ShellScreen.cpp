#include "ui/shell/navigation/ShellScreen.h"

#include "framework/phone/AndroidBackBtnHandler.h"

namespace ui::shell {

using framework::AndroidBackBtnHandler;
using Side = framework::ScreenShowAnimationDir;

void ShellScreen::Show(Side moveFromScreenSide) {
    if (auto* backKey = AndroidBackBtnHandler::Instance())
        backKey->AddCallback({this, &ShellScreen::GoBack});
    if (moveFromScreenSide != Side::None)
        MoveInFront(true);
    UIScreen::Show(moveFromScreenSide);
}

void ShellScreen::Hide(Side moveToScreenSide) {
    if (Lifetime().expired())
        return;
    if (auto* backKey = AndroidBackBtnHandler::Instance())
        backKey->RemoveCallback({this, &ShellScreen::GoBack});
    if (!GetObject().IsActiveInHierarchy())
        return;
    MoveInFront(moveToScreenSide != Side::None);
    UIScreen::Hide(moveToScreenSide);
}

/// Moves this screen in front of all others if `ofOthers` is true, otherwise behind them. A screen that slides in or
/// out must be in front.
void ShellScreen::MoveInFront(bool ofOthers) {
    if (auto* parent = GetObject().Parent())
        GetObject().SetSiblingIndex(ofOthers ? parent->ChildCount() - 1 : 0);
}

void ShellScreen::GoBack() {
    if (TakesActions())
        OnBackPressed();
}

} // namespace ui::shell
