#include "ui/shell/dialogs/UserDialogs.h"

#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"

namespace ui::shell {

void UserDialogs::ShowYesNoDialog(const Text& title, const Text& msg, engine::Callback<> onApply,
                                  engine::Callback<> onCancel, bool bigSize,
                                  std::optional<engine::Color> overrideYesColor) {
    PopupDialog::Instance()->ShowYesNoDialog(title, msg, onApply, onCancel, bigSize, overrideYesColor);
}

void UserDialogs::ShowOneButtonsDialog(const Text& title, const Text& msg, const Text& btnLabel,
                                       engine::Callback<> btnOrCloseCallback, const framework::DialogOptions& options) {
    PopupDialog::Instance()->ShowOneButtonsDialog(title, msg, btnLabel, btnOrCloseCallback, options);
}

void UserDialogs::ShowToast(framework::ToastMsgType msgType, const std::string& msg, float seconds) {
    ToastDialog::Instance()->Show(msgType, msg, seconds);
}

} // namespace ui::shell
