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

/// How high a text's body is at least; longer texts get more.
enum class EBodyHeight { SMALL = 0, MED = 1, BIG = 2, BIGGER = 3 };

/// The one dialog of the application, in front of everything: a question, a notice, or something to enter.
///
/// A new dialog takes the place of the one that is open, whose callbacks then never run. Callbacks run when the dialog
/// is gone, so they may open the next one. In a scene without its parts, what is said goes to the log.
class PopupDialog : public framework::SingletonBehaviour<PopupDialog> {
public:
    using Done = engine::Callback<>;
    using Look = framework::DialogLook;
    using Text = widgets::LiveText;

    static constexpr int BODY_SIZE_SMALL = 155, BODY_SIZE_MED = 205, BODY_SIZE_BIG = 260;
    static constexpr int BODY_SIZE_BIGGER = 500, BODY_SIZE_BIGGEST = 800;
    static constexpr float BLACK_BACKGROUND_ALPHA_MAX = 0.3490196f;
    static constexpr float WAIT_UI_PREPARE_DELAY = 0.1f;

    // Questions. The cross and the back key answer as the left button does.

    void ShowYesNoDialog(const Text& title, const Text& msg, Done onApply, Done onCancel = {}, bool bigSize = false,
                         std::optional<engine::Color> overrideYesColor = {});
    void ShowQuitDialog(Done onApply, Done onCancel = {});
    void ShowApplyCancelDialog(const Text& title, const Text& msg, Done onApply, Done onCancel = {},
                               bool bigSize = false);
    void ShowSaveCancelDialog(const Text& title, const Text& msg, Done onApply, Done onCancel = {},
                              bool bigSize = false);
    void ShowTwoButtonsDialog(const Text& title, const Text& msg, const Text& leftBtn, Done leftCallback,
                              const Text& rightBtn, Done rightCallback, const Look& look = {},
                              std::optional<engine::Color> overrideRightColor = {});

    // Notices.

    void ShowOneButtonsDialog(const Text& title, const Text& msg, const Text& btnLabel, Done btnOrCloseCallback = {},
                              const Look& look = {});
    void ShowNoButtonsDialog(const Text& title, const Text& msg, Done closeBtnCallback = {},
                             EBodyHeight bodySize = EBodyHeight::SMALL, bool headerWithLine = true);

    // Something to enter or to choose.

    void ShowRenameDialog(const Text& title, const Text& msg, const Text& defaultText, const Text& value,
                          engine::Callback<std::string> onApply, Done onCancel = {}, int inputCountLimit = 0);
    /// Gives at least `minTime`; nothing when what was entered is no number.
    void ShowSetTimeDialog(const Text& title, const Text& msg, int minTime, int initialTime,
                           engine::Callback<int> onApply, Done onCancel = {}, int characterLimit = 4);
    /// Stays until `hideHook` is called. In place of the cross it has a button to search again.
    void ShowDeviceListDialog(const Text& title, const std::vector<records::DeviceInfo>& devices,
                              Done onStartDeviceSearch, engine::Callback<records::DeviceInfo> onDeviceSelected,
                              Done& hideHook);
    /// Gives hour, minute, and the chosen days by their places in `dayTexts`.
    using ScheduleDone = engine::Callback<int, int, std::vector<int>>;
    void ShowNotifyScheduleDialog(const Text& title, const Text& timeTitle, const Text& daysTitle,
                                  const std::vector<Text>& dayTexts, ScheduleDone onAccept);
    void SetSchedule(int hour, int minute, const std::vector<int>& days); ///< what it begins with, once it shows

    void Hide(); ///< without an answer
    bool IsOpen() const { return body != nullptr; }

    // Of the dialog that is open; the next one has all again.

    void SetHeaderLineVisible(bool isVisible) { headerLine->GetObject().SetActive(isVisible); }
    void SetCrossBtnEnabled(bool isEnabled) { closeDialogButton->GetObject().SetActive(isEnabled); }
    void DisableButtons(); ///< hides them; the cross stays

    // The buttons.

    void OnLeftClick();
    void OnRightClick() { Confirm(onRightBtnCallback); }
    void OnOneBtnClick() { Confirm(onOneBtnCallback); }
    void OnCornerClick();

    void OnCreated() override;
    void OnLateFrame(float) override;
    void OnDestroyed() override { SetBackKey(true); } ///< it may go with its scene while it is open

private:
    static void SetBackKey(bool on);
    bool PreShow(const Text& title, bool headerWithLine, std::optional<engine::Color> overrideRightBtnColor = {});
    void AlignTitle(widgets::Alignment alignment);
    void SetButtons(engine::Ref<widgets::Widget> group);
    void SetOneButton(const Text& label, bool withLine);
    void SetTwoButtons(const Text& left, const Text& right);
    void SetTextMsg(const Text& msg, int height, const Look& look);
    void FitMessage();
    void SetInput(widgets::InputField& input, const Text& placeholder, const Text& value, int characterLimit);
    void SetActiveContainer(engine::Ref<engine::Object> container, int height);
    engine::Routine FadeIn();
    void Confirm(const Done& textDialogAction);
    void ConfirmTime();

    // Set by the scene.

    engine::Ref<widgets::Widget> blackBackgroundWidget; ///< dims what lies behind
    engine::Ref<widgets::Widget> rootContainerWidget; ///< the dialog itself
    engine::Ref<engine::Object> dialogContent; ///< both
    engine::Ref<engine::Object> shield; ///< takes the touches until the dialog can be seen
    engine::Ref<widgets::Widget> cardTexture; ///< reaches from the header to the buttons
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
    engine::Ref<widgets::Widget> bottomTextureGroup, oneButtonsGroup, twoButtonsGroup;
    engine::Ref<engine::Object> oneButtonsLine;
    engine::Ref<widgets::Label> oneBtnLabel, leftBtnLabel, rightBtnLabel;

    // Of the dialog that is open.

    engine::Ref<engine::Object> body;
    int leastHeight = 0; ///< of a message's body
    Done onOneBtnCallback, onLeftBtnCallback, onRightBtnCallback, onCornerCallback;
    engine::Callback<std::string> onInputStringApplyCallback;
    engine::Callback<int> onInputIntApplyCallback;
    ScheduleDone onScheduleSaveClick;
    int minTime = 0;
    engine::RoutineHandle fading;

    BOOST_DESCRIBE_CLASS(PopupDialog, (Component), (OnLeftClick, OnRightClick, OnOneBtnClick, OnCornerClick), (),
                         (blackBackgroundWidget, rootContainerWidget, dialogContent, shield, cardTexture, headerTexture,
                          emptyHeaderTexture, headerLine, titleLabel, closeDialogButton, closeDialogButtonTexture,
                          repeatFindTexture, centerTexture, textContainer, userRenameContainer, setTimeContainer,
                          deviceListContainer, notificationScheduleContainer, textMsgLabel, userRenameMsgLabel,
                          setTimeDialogLabel, userRenameInput, setTimeInput, timeSelectorTitle, daysSelectorTitle,
                          timeSelector, daysSelector, bottomTextureGroup, oneButtonsGroup, twoButtonsGroup,
                          oneButtonsLine, oneBtnLabel, leftBtnLabel, rightBtnLabel))
};

} // namespace ui::shell
