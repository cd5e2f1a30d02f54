#pragma once

#include "framework/IUserDialogs.h"

namespace ui::shell {

/// Shows what lower parts of the application have to say in the dialog and the toast of the scene.
class UserDialogs : public framework::IUserDialogs {
public:
    void ShowYesNoDialog(const std::string& title, const std::string& msg, engine::Callback<> onApply,
                         engine::Callback<> onCancel, bool bigSize,
                         std::optional<engine::Color> overrideYesColor) override;
    void ShowOneButtonsDialog(const std::string& title, const std::string& msg, const std::string& btnLabel,
                              engine::Callback<> btnOrCloseCallback, const framework::DialogLook& look) override;
    void ShowToast(framework::ToastMsgType msgType, const std::string& msg, float seconds) override;
};

} // namespace ui::shell
