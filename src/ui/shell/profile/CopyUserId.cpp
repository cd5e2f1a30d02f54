#include "ui/shell/profile/CopyUserId.h"

#include "cloud/auth/AuthManager.h"
#include "framework/Utility.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

void CopyUserId::OnCreated() {
    for (auto* handler : GetObject().GetAllInSubtree<UIOnPressHandler>(true))
        handler->onPress.Add({this, &CopyUserId::OnCopyUserIDPress});
}

/// Called when an object with a UIOnPressHandler is pressed or released. Starts timing the press, unless another object
/// is already pressed.
void CopyUserId::OnCopyUserIDPress(UIOnPressHandler& sender) {
    if (!sender.IsPressed() && pressed == &sender)
        pressed = nullptr;
    if (!sender.IsPressed() || pressed)
        return;
    pressed = &sender;
    wait.Stop();
    wait = StartRoutine(CopyAfterLongPress());
}

engine::Routine CopyUserId::CopyAfterLongPress() {
    double waited = 0;
    for (; pressed && waited < TIME_TO_COPY_USER_ID; waited += COPY_USER_ID_TIMER_DELAY)
        co_await engine::Seconds(COPY_USER_ID_TIMER_DELAY);
    if (waited < TIME_TO_COPY_USER_ID)
        co_return;
    framework::Utility::CopyToClipboard(cloud::AuthManager::Instance()->UserId());
    ToastDialog::Instance()->Show(framework::ToastMsgType::Info, GetString("userid_copy_done"));
}

} // namespace ui::shell
