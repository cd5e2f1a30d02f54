#include "ui/shell/profile/CopyUserId.h"

#include "cloud/auth/AuthManager.h"
#include "framework/Utility.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

void CopyUserId::OnPress(bool isDown) {
    isPressed = isDown;
    if (!isDown)
        return;
    wait.Stop();
    wait = StartRoutine(WaitWhilePressed());
}

engine::Routine CopyUserId::WaitWhilePressed() {
    double waited = 0;
    for (; isPressed && waited < TIME_TO_COPY_USER_ID; waited += COPY_USER_ID_TIMER_DELAY)
        co_await engine::Seconds(COPY_USER_ID_TIMER_DELAY);
    if (waited < TIME_TO_COPY_USER_ID)
        co_return;
    framework::Utility::CopyToClipboard(cloud::AuthManager::Instance()->UserId());
    ToastDialog::Instance()->Show(framework::ToastMsgType::Info, GetString("userid_copy_done"));
}

} // namespace ui::shell
