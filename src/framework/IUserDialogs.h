#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Maths.h"
#include "framework/ApplicationSignals.h"

#include <memory>
#include <optional>
#include <string>

namespace framework {

/// How a dialog with one button looks.
struct DialogLook {
    bool bigSize = false;
    bool urlClick = false; ///< links in the message can be tapped
    bool crossBtnEnabled = true;
    bool disableHeader = false;
    bool headerWithLine = true, bottomWithLine = true;
};

/// How lower parts of the application speak to the user. The screens set it at start-up.
class IUserDialogs {
public:
    using Text = widgets::LiveText;

    virtual ~IUserDialogs() = default;

    /// The dialog is gone by the time the answer's callback runs.
    virtual void ShowYesNoDialog(const Text& title, const Text& msg, engine::Callback<> onApply,
                                 engine::Callback<> onCancel, bool bigSize,
                                 std::optional<engine::Color> overrideYesColor = {}) = 0;
    /// `btnOrCloseCallback` also runs when the dialog is closed without the button.
    virtual void ShowOneButtonsDialog(const Text& title, const Text& msg, const Text& btnLabel,
                                      engine::Callback<> btnOrCloseCallback, const DialogLook& look = {}) = 0;
    virtual void ShowToast(ToastMsgType msgType, const std::string& msg, float seconds) = 0;

    /// Until there are screens, what is said goes to the log and is never answered.
    static IUserDialogs& Get();
    static void Set(std::shared_ptr<IUserDialogs> dialogs);
};

} // namespace framework
