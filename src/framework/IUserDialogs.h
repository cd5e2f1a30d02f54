#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Maths.h"
#include "framework/ApplicationSignals.h"

#include <memory>
#include <optional>
#include <string>

namespace framework {

/// Options of a dialog with a message.
struct DialogOptions {
    bool bigSize = false;
    bool urlClick = false; ///< links in the message can be tapped
    bool crossBtnEnabled = true;
    bool disableHeader = false;
    bool headerWithLine = true, bottomWithLine = true;
};

/// Lets the lower layers of the application show dialogs and toasts. The UI sets the implementation at start-up.
class IUserDialogs {
public:
    using Text = widgets::LocalizedText;

    virtual ~IUserDialogs() = default;

    /// Asks a yes/no question. When the user answers, closes the dialog, then calls `onApply` for yes or `onCancel` for
    /// no.
    virtual void ShowYesNoDialog(const Text& title, const Text& msg, engine::Callback<> onApply,
                                 engine::Callback<> onCancel, bool bigSize,
                                 std::optional<engine::Color> overrideYesColor = {}) = 0;
    /// Calls `btnOrCloseCallback` when the button is pressed, and also if the dialog is closed in another way.
    virtual void ShowOneButtonsDialog(const Text& title, const Text& msg, const Text& btnLabel,
                                      engine::Callback<> btnOrCloseCallback, const DialogOptions& options = {}) = 0;
    virtual void ShowToast(ToastMsgType msgType, const std::string& msg, float seconds) = 0;

    /// Returns the implementation that was passed to Set(). Until Set() is called, dialogs are only logged, and their
    /// callbacks are never called.
    static IUserDialogs& Get();
    static void Set(std::shared_ptr<IUserDialogs> dialogs);
};

} // namespace framework
