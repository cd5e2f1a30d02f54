#pragma once

#include "framework/IUserDialogs.h"
#include "framework/SingletonBehaviour.h"
#include "records/DeviceInfo.h"
#include "ui/shell/dialogs/TimeCompoundPicker.h"
#include "ui/shell/dialogs/ToggledLabelListSelector.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/InputField.h"

namespace ui::shell {

/// Minimum height of a text dialog, which grows with its text.
enum class EBodyHeight { SMALL = 0, MED = 1, BIG = 2, BIGGER = 3 };

/// A dialog that shows a question, a message or an input form on top of everything else.
///
/// A new dialog replaces the open one without running its callbacks. Callbacks run after the dialog has closed, so they
/// may open the next one. If the scene contains no dialog, nothing is shown, and the title is written to the log.
class PopupDialog : public framework::SingletonBehaviour<PopupDialog> {
public:
    using Done = engine::Callback<>;
    using Options = framework::DialogOptions;
    using Text = widgets::LocalizedText;

    static constexpr int BODY_SIZE_SMALL = 155, BODY_SIZE_MED = 205, BODY_SIZE_BIG = 260;
    static constexpr int BODY_SIZE_BIGGER = 500, BODY_SIZE_BIGGEST = 800;
    static constexpr float BLACK_BACKGROUND_ALPHA_MAX = 0.3490196f;
    static constexpr float WAIT_UI_PREPARE_DELAY = 0.1f;

    // These dialogs ask a question. If the user closes them without an answer, `onCancel` or `leftCallback` is called.

    void ShowYesNoDialog(const Text& title, const Text& msg, Done onApply, Done onCancel = {}, bool bigSize = false,
                         std::optional<engine::Color> overrideYesColor = {});
    void ShowQuitDialog(Done onApply, Done onCancel = {});
    void ShowApplyCancelDialog(const Text& title, const Text& msg, Done onApply, Done onCancel = {},
                               bool bigSize = false);
    void ShowSaveCancelDialog(const Text& title, const Text& msg, Done onApply, Done onCancel = {},
                              bool bigSize = false);
    void ShowTwoButtonsDialog(const Text& title, const Text& msg, const Text& leftBtn, Done leftCallback,
                              const Text& rightBtn, Done rightCallback, const Options& options = {},
                              std::optional<engine::Color> overrideRightColor = {});

    // These dialogs show a message, which the user can only confirm or close.

    void ShowOneButtonsDialog(const Text& title, const Text& msg, const Text& btnLabel, Done btnOrCloseCallback = {},
                              const Options& options = {});
    void ShowNoButtonsDialog(const Text& title, const Text& msg, Done closeBtnCallback = {},
                             EBodyHeight bodySize = EBodyHeight::SMALL, bool headerWithLine = true);

    // In these dialogs, the user enters or selects a value.

    void ShowRenameDialog(const Text& title, const Text& msg, const Text& defaultText, const Text& value,
                          engine::Callback<std::string> onApply, Done onCancel = {}, int inputCountLimit = 0);
    /// Calls `onApply` with the number that the user has entered, or with `minTime` if the number is lower. Doesn't
    /// call it if the input isn't a number.
    void ShowSetTimeDialog(const Text& title, const Text& msg, int minTime, int initialTime,
                           engine::Callback<int> onApply, Done onCancel = {}, int characterLimit = 4);
    /// Shows a list of sensors. The dialog has a button to search again instead of a close button. Sets `hideHook` to a
    /// callback that closes the dialog.
    void ShowDeviceListDialog(const Text& title, const std::vector<records::DeviceInfo>& devices,
                              Done onStartDeviceSearch, engine::Callback<records::DeviceInfo> onDeviceSelected,
                              Done& hideHook);
    /// Called with the hour, the minute, and the selected days as indices into `dayTexts`.
    using ScheduleCallback = engine::Callback<int, int, std::vector<int>>;
    void ShowNotifyScheduleDialog(const Text& title, const Text& timeTitle, const Text& daysTitle,
                                  const std::vector<Text>& dayTexts, ScheduleCallback onAccept);
    /// Selects the initial time and days. Call after ShowNotifyScheduleDialog().
    void SetSchedule(int hour, int minute, const std::vector<int>& days);

    void Hide(); ///< closes the dialog without running its callbacks
    bool IsOpen() const { return body != nullptr; }

    // These functions only change the open dialog. The next dialog has the default options again.

    void SetHeaderLineVisible(bool isVisible) { headerLine->GetObject().SetActive(isVisible); }
    void SetCrossBtnEnabled(bool isEnabled) { closeDialogButton->GetObject().SetActive(isEnabled); }
    void DisableButtons(); ///< hides all buttons except the close button

    // Called by the dialog's buttons.

    void OnLeftClick();
    void OnRightClick() { Confirm(onRightBtnCallback); }
    void OnOneBtnClick() { Confirm(onOneBtnCallback); }
    void OnCornerClick();

    void OnCreated() override;
    void OnLateFrame(float) override;
    /// Re-enables the back key for the screen behind the dialog.
    void OnDestroyed() override { SetScreenBackKeyEnabled(true); }

private:
    static void SetScreenBackKeyEnabled(bool on);
    bool PreShow(const Text& title, bool headerWithLine, std::optional<engine::Color> overrideRightBtnColor = {});
    void AlignTitle(widgets::Alignment alignment);
    void ShowButtonGroup(engine::Ref<widgets::Widget> group);
    void SetOneButton(const Text& label, bool withLine);
    void SetTwoButtons(const Text& left, const Text& right);
    void SetTextMsg(const Text& msg, int height, const Options& options);
    void FitHeightToMessage();
    void SetInput(widgets::InputField& input, const Text& placeholder, const Text& value, int characterLimit);
    void SetActiveContainer(engine::Ref<engine::Object> container, int height);
    engine::Routine FadeIn();
    void Confirm(const Done& textDialogAction);
    void ConfirmTime();

    // Set in the scene file.

    engine::Ref<widgets::Widget> blackBackgroundWidget; ///< dims the screen behind the dialog
    engine::Ref<widgets::Widget> rootContainerWidget; ///< the dialog itself
    engine::Ref<engine::Object> dialogContent; ///< parent of `blackBackgroundWidget` and `rootContainerWidget`
    engine::Ref<engine::Object> shield; ///< blocks touches until the dialog is visible
    engine::Ref<widgets::Widget> cardTexture; ///< background between the header and the buttons
    engine::Ref<widgets::Widget> headerTexture, emptyHeaderTexture, headerLine;
    engine::Ref<widgets::Label> titleLabel;
    engine::Ref<widgets::Widget> closeDialogButton;
    engine::Ref<widgets::Image> closeDialogButtonTexture, repeatFindTexture;
    engine::Ref<widgets::Widget> centerTexture;
    engine::Ref<engine::Object> textContainer, userRenameContainer, setTimeContainer, deviceListContainer,
        notificationScheduleContainer;
    engine::Ref<widgets::Label> textMsgLabel, userRenameMsgLabel, setTimeDialogLabel;
    engine::Ref<widgets::InputField> userRenameInput, setTimeInput;
    engine::Ref<widgets::Label> timeSelectorTitle, daysSelectorTitle;
    engine::Ref<TimeCompoundPicker> timeSelector;
    engine::Ref<ToggledLabelListSelector> daysSelector;
    engine::Ref<widgets::Widget> noButtonsGroup, oneButtonsGroup, twoButtonsGroup;
    engine::Ref<engine::Object> oneButtonSeparator;
    engine::Ref<widgets::Label> oneBtnLabel, leftBtnLabel, rightBtnLabel;

    // State of the open dialog. `body` is null while no dialog is open.

    engine::Ref<engine::Object> body;
    int minHeight = 0; ///< smallest height of a body that shows a message, in layout units
    Done onOneBtnCallback, onLeftBtnCallback, onRightBtnCallback, onSearchAgain;
    engine::Callback<std::string> onInputStringApplyCallback;
    engine::Callback<int> onInputIntApplyCallback;
    ScheduleCallback onScheduleSaveClick;
    int minTime = 0;
    engine::RoutineHandle fading;

    BOOST_DESCRIBE_CLASS(PopupDialog, (Component), (OnLeftClick, OnRightClick, OnOneBtnClick, OnCornerClick), (),
                         (blackBackgroundWidget, rootContainerWidget, dialogContent, shield, cardTexture, headerTexture,
                          emptyHeaderTexture, headerLine, titleLabel, closeDialogButton, closeDialogButtonTexture,
                          repeatFindTexture, centerTexture, textContainer, userRenameContainer, setTimeContainer,
                          deviceListContainer, notificationScheduleContainer, textMsgLabel, userRenameMsgLabel,
                          setTimeDialogLabel, userRenameInput, setTimeInput, timeSelectorTitle, daysSelectorTitle,
                          timeSelector, daysSelector, noButtonsGroup, oneButtonsGroup, twoButtonsGroup,
                          oneButtonSeparator, oneBtnLabel, leftBtnLabel, rightBtnLabel))
};

} // namespace ui::shell
