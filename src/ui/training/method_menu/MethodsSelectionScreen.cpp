#include "ui/training/method_menu/MethodsSelectionScreen.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/content/ContentDataManager.h"
#include "engine/core/SetSubscribed.h"
#include "framework/RuntimeAppContext.h"
#include "framework/screens/GameLoadUtil.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::training {

using framework::RuntimeAppContext;
using shell::BiofeedbackUISignals;
using Side = framework::ScreenShowAnimationDir;

/// Returns the opposite side if the user goes back to a higher level of the menu, otherwise `side`.
static Side MirrorIfGoingBack(Side side) {
    if (!RuntimeAppContext::Instance().MenuDirection)
        return side;
    switch (side) {
    case Side::Top:
        return Side::Bottom;
    case Side::Bottom:
        return Side::Top;
    case Side::Left:
        return Side::Right;
    case Side::Right:
        return Side::Left;
    case Side::None:
        break;
    }
    return Side::None;
}

void MethodsSelectionScreen::Show(Side moveFromScreenSide) {
    SetCacheClearSubscribed(false);
    if (auto* accounts = cloud::AuthManager::Instance())
        accounts->OnSignOut.AddUnique({this, &MethodsSelectionScreen::OnSignOut});
    methodsScrollView->onMethodEntryClicked = {this, &MethodsSelectionScreen::OnMethodEntryClick};
    TrainingScreen::Show(MirrorIfGoingBack(moveFromScreenSide));
}

void MethodsSelectionScreen::Fill() {
    methodsScrollView->Init(levels.Get(RuntimeAppContext::Instance().SelectedMenuGroupId));
}

void MethodsSelectionScreen::Hide(Side moveToScreenSide) {
    methodsScrollView->OnHide();
    SetCacheClearSubscribed(true);
    TrainingScreen::Hide(MirrorIfGoingBack(moveToScreenSide));
}

void MethodsSelectionScreen::SetCacheClearSubscribed(bool subscribed) {
    if (auto* content = cloud::ContentDataManager::Instance())
        engine::SetSubscribed(content->onRawFilesTextureCacheCleared,
                              {methodsScrollView.Get(), &MethodsScrollView::RemoveTiles}, subscribed);
}

void MethodsSelectionScreen::OnSignOut(cloud::AuthManager&) {
    levels.Clear();
    methodsScrollView->RemoveTiles();
}

void MethodsSelectionScreen::OnMethodEntryClick(const MethodsEntry& entry) {
    auto& context = RuntimeAppContext::Instance();
    if (!entry.isMethodology())
        return GoToLevel(entry.order, false);
    context.MenuDirection = false;
    MethodsMenuLevels::SelectMethod(context.SelectedMenuGroupId, entry);
    BiofeedbackUISignals::Instance().MSS_MethodEntryToDetailPressed.Raise();
}

void MethodsSelectionScreen::GoToLevel(int32_t id, bool back) {
    auto& context = RuntimeAppContext::Instance();
    context.SelectedMenuGroupId = id;
    context.MenuDirection = back;
    auto& signals = BiofeedbackUISignals::Instance();
    if (screenType == shell::EUIScreens::MethodsSelectionScreenOne)
        signals.MSS_MethodEntryToSelectionTwoPressed.Raise();
    else
        signals.MSS_MethodEntryToSelectionOnePressed.Raise();
}

void MethodsSelectionScreen::OnBackPressed() {
    const int32_t level = RuntimeAppContext::Instance().SelectedMenuGroupId;
    if (level >= 0)
        return GoToLevel(MethodsMenuLevels::ParentOf(level), true);
    shell::PopupDialog::Instance()->ShowQuitDialog(framework::GameLoadUtil::CloseApp);
}

void MethodsSelectionScreen::OnProfilePressed() {
    BiofeedbackUISignals::Instance().MSS_ProfileButtonPressed.Raise();
}

} // namespace ui::training
