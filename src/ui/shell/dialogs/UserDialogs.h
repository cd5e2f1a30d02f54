#pragma once

#include "framework/IUserDialogs.h"

namespace ui::shell {

/// Lets lower layers show dialogs and toasts, because they can't use PopupDialog and ToastDialog directly.
class UserDialogs : public framework::IUserDialogs {
public:
    void ShowYesNoDialog(const Text& title, const Text& msg, engine::Callback<> onApply, engine::Callback<> onCancel,
                         bool bigSize, std::optional<engine::Color> overrideYesColor) override;
    void ShowOneButtonsDialog(const Text& title, const Text& msg, const Text& btnLabel,
                              engine::Callback<> btnOrCloseCallback, const framework::DialogOptions& options) override;
    void ShowToast(framework::ToastMsgType msgType, const std::string& msg, float seconds) override;
};

} // namespace ui::shell
