#include "ui/shell/dialogs/PopupDialog.h"

#include "engine/core/Clock.h"
#include "engine/host/Input.h"
#include "framework/phone/AndroidBackBtnHandler.h"
#include "ui/shell/dialogs/IDevicesListDialog.h"
#include "ui/shell/texts/Texts.h"
#include "widgets/Palette.h"
#include "widgets/ScrollView.h"
#include "widgets/UiRoot.h"

namespace ui::shell {

using engine::Ref;
using widgets::Palette;

static int HeightOf(EBodyHeight size) {
    switch (size) {
    case EBodyHeight::MED:
        return PopupDialog::BODY_SIZE_MED;
    case EBodyHeight::BIG:
        return PopupDialog::BODY_SIZE_BIG;
    case EBodyHeight::BIGGER:
        return PopupDialog::BODY_SIZE_BIGGER;
    case EBodyHeight::SMALL:
        break;
    }
    return PopupDialog::BODY_SIZE_SMALL;
}

static int HeightOf(const PopupDialog::Options& options) {
    return options.bigSize ? PopupDialog::BODY_SIZE_BIG : PopupDialog::BODY_SIZE_SMALL;
}

void PopupDialog::OnCreated() {
    SingletonBehaviour::OnCreated();
    if (!dialogContent)
        return;
    Hide();
    framework::SLocalizationManager::Instance().OnInitializedOrReload.Add({this, &PopupDialog::FitHeightToMessage});
}

/// Closes the dialog if the back key is pressed and the dialog has a close button. This isn't done in OnFrame(),
/// because the same key press could then also close the screen behind the dialog.
void PopupDialog::OnLateFrame(float) {
    if (body && !shield->IsActive() && closeDialogButton->GetObject().IsActive() &&
        engine::Input::Get().WentDown(engine::Key::Back))
        OnLeftClick();
}

void PopupDialog::SetScreenBackKeyEnabled(bool on) {
    if (auto* backKey = framework::AndroidBackBtnHandler::Instance())
        backKey->IsEnable = on;
}

void PopupDialog::ShowYesNoDialog(const Text& title, const Text& msg, Done onApply, Done onCancel, bool bigSize,
                                  std::optional<engine::Color> overrideYesColor) {
    ShowTwoButtonsDialog(title, msg, GetString("btn_no"), onCancel, GetString("btn_yes"), onApply, {.bigSize = bigSize},
                         overrideYesColor);
}

void PopupDialog::ShowQuitDialog(Done onApply, Done onCancel) {
    ShowYesNoDialog(GetString("title_quit_dialog"), GetString("txt_quit_dialog"), onApply, onCancel);
}

void PopupDialog::ShowApplyCancelDialog(const Text& title, const Text& msg, Done onApply, Done onCancel, bool bigSize) {
    ShowTwoButtonsDialog(title, msg, GetString("btn_cancel"), onCancel, GetString("btn_apply"), onApply,
                         {.bigSize = bigSize});
}

void PopupDialog::ShowSaveCancelDialog(const Text& title, const Text& msg, Done onApply, Done onCancel, bool bigSize) {
    ShowTwoButtonsDialog(title, msg, GetString("btn_cancel"), onCancel, GetString("btn_save"), onApply,
                         {.bigSize = bigSize});
}

void PopupDialog::ShowTwoButtonsDialog(const Text& title, const Text& msg, const Text& leftBtn, Done leftCallback,
                                       const Text& rightBtn, Done rightCallback, const Options& options,
                                       std::optional<engine::Color> overrideRightColor) {
    if (!PreShow(title, options.headerWithLine, overrideRightColor))
        return;
    onLeftBtnCallback = std::move(leftCallback);
    onRightBtnCallback = std::move(rightCallback);
    SetTwoButtons(leftBtn, rightBtn);
    SetTextMsg(msg, HeightOf(options), options);
}

void PopupDialog::ShowOneButtonsDialog(const Text& title, const Text& msg, const Text& btnLabel,
                                       Done btnOrCloseCallback, const Options& options) {
    if (!PreShow(title, options.headerWithLine))
        return;
    onOneBtnCallback = onLeftBtnCallback = std::move(btnOrCloseCallback);
    SetOneButton(btnLabel, options.bottomWithLine);
    SetTextMsg(msg, HeightOf(options), options);
}

void PopupDialog::ShowNoButtonsDialog(const Text& title, const Text& msg, Done closeBtnCallback, EBodyHeight bodySize,
                                      bool headerWithLine) {
    if (!PreShow(title, headerWithLine))
        return;
    onLeftBtnCallback = std::move(closeBtnCallback);
    ShowButtonGroup(noButtonsGroup);
    SetTextMsg(msg, HeightOf(bodySize), {});
}

void PopupDialog::ShowRenameDialog(const Text& title, const Text& msg, const Text& defaultText, const Text& value,
                                   engine::Callback<std::string> onApply, Done onCancel, int inputCountLimit) {
    if (!PreShow(title, true))
        return;
    onInputStringApplyCallback = std::move(onApply);
    onLeftBtnCallback = std::move(onCancel);
    SetTwoButtons(GetString("btn_cancel"), GetString("btn_save"));
    userRenameMsgLabel->SetText(msg);
    SetInput(*userRenameInput, defaultText, value, inputCountLimit);
    SetActiveContainer(userRenameContainer, BODY_SIZE_MED);
}

void PopupDialog::ShowSetTimeDialog(const Text& title, const Text& msg, int least, int initialTime,
                                    engine::Callback<int> onApply, Done onCancel, int characterLimit) {
    if (!PreShow(title, true))
        return;
    minTime = least;
    onInputIntApplyCallback = std::move(onApply);
    onLeftBtnCallback = std::move(onCancel);
    SetTwoButtons(GetString("btn_cancel"), GetString("btn_done"));
    setTimeDialogLabel->SetText(msg);
    SetInput(*setTimeInput, std::to_string(minTime), std::to_string(initialTime), characterLimit);
    SetActiveContainer(setTimeContainer, BODY_SIZE_SMALL);
}

void PopupDialog::ShowDeviceListDialog(const Text& title, const std::vector<records::DeviceInfo>& devices,
                                       Done onStartDeviceSearch, engine::Callback<records::DeviceInfo> onDeviceSelected,
                                       Done& hideHook) {
    hideHook = Done(this, &PopupDialog::Hide);
    if (!PreShow(title, false))
        return;
    onSearchAgain = std::move(onStartDeviceSearch);
    closeDialogButtonTexture->GetObject().SetActive(false);
    repeatFindTexture->GetObject().SetActive(true);
    ShowButtonGroup(noButtonsGroup);
    if (auto* list = deviceListContainer->GetInSubtree<IDevicesListDialog>(true)) {
        list->SetDevicesList(devices, *deviceListContainer);
        list->onDeviceSelected = std::move(onDeviceSelected);
    }
    SetActiveContainer(deviceListContainer, IDevicesListDialog::HeightFor(devices.size()));
    if (auto* scroll = deviceListContainer->GetInSubtree<widgets::ScrollView>())
        scroll->ResetPosition();
    SetScreenBackKeyEnabled(true);
}

void PopupDialog::ShowNotifyScheduleDialog(const Text& title, const Text& timeTitle, const Text& daysTitle,
                                           const std::vector<Text>& dayTexts, ScheduleCallback onAccept) {
    if (!PreShow(title, true))
        return;
    onScheduleSaveClick = std::move(onAccept);
    AlignTitle(widgets::Alignment::Center);
    SetOneButton(GetString("btn_save"), true);
    timeSelectorTitle->SetText(timeTitle);
    daysSelectorTitle->SetText(daysTitle);
    SetActiveContainer(notificationScheduleContainer, BODY_SIZE_BIGGEST);
    daysSelector->InitItems(dayTexts);
    daysSelector->SetItemsColor(Palette::ColorVeltra);
}

void PopupDialog::SetSchedule(int hour, int minute, const std::vector<int>& days) {
    timeSelector->SetSelectedTime(hour, minute);
    daysSelector->Select(days);
}

/// Closes the open dialog, if any, and prepares the next one. Returns false if the scene has no dialog.
bool PopupDialog::PreShow(const Text& title, bool headerWithLine, std::optional<engine::Color> overrideRightBtnColor) {
    if (!dialogContent) {
        engine::Log::Warning("[PopupDialog] Message not shown, because this scene has no dialog: " + title);
        return false;
    }
    Hide();
    SetScreenBackKeyEnabled(false);
    rightBtnLabel->color = overrideRightBtnColor.value_or(Palette::ColorVeltra);
    titleLabel->SetText(title);
    AlignTitle(widgets::Alignment::Left);
    headerTexture->GetObject().SetActive(true);
    emptyHeaderTexture->GetObject().SetActive(false);
    SetHeaderLineVisible(headerWithLine);
    cardTexture->top.target = &headerTexture->GetObject();
    SetCrossBtnEnabled(true);
    closeDialogButtonTexture->GetObject().SetActive(true);
    repeatFindTexture->GetObject().SetActive(false);
    return true;
}

/// Centres the title in the header, or aligns it to the left.
void PopupDialog::AlignTitle(widgets::Alignment alignment) {
    constexpr float margin = 40;
    titleLabel->alignment = alignment;
    titleLabel->left.absolute = alignment == widgets::Alignment::Center ? -titleLabel->right.absolute : margin;
}

void PopupDialog::DisableButtons() {
    for (auto& group : {noButtonsGroup, oneButtonsGroup, twoButtonsGroup})
        group->GetObject().SetActive(false);
}

void PopupDialog::ShowButtonGroup(Ref<widgets::Widget> group) {
    DisableButtons();
    group->GetObject().SetActive(true);
    cardTexture->bottom.target = &group->GetObject();
}

void PopupDialog::SetOneButton(const Text& label, bool withLine) {
    ShowButtonGroup(oneButtonsGroup);
    oneBtnLabel->SetText(label);
    oneButtonSeparator->SetActive(withLine);
}

void PopupDialog::SetTwoButtons(const Text& left, const Text& right) {
    ShowButtonGroup(twoButtonsGroup);
    leftBtnLabel->SetText(left);
    rightBtnLabel->SetText(right);
}

void PopupDialog::SetTextMsg(const Text& msg, int height, const Options& options) {
    SetCrossBtnEnabled(options.crossBtnEnabled);
    if (options.disableHeader) {
        headerTexture->GetObject().SetActive(false);
        emptyHeaderTexture->GetObject().SetActive(true);
        cardTexture->top.target = &emptyHeaderTexture->GetObject();
    }
    textMsgLabel->SetText([msg = Text(msg)]() mutable { return "[c][808080]" + msg.InCurrentLanguage() + "[-][/c]"; });
    textMsgLabel->collider = options.urlClick;
    SetActiveContainer(textContainer, height);
    minHeight = height;
    FitHeightToMessage();
}

/// Makes the dialog's body as high as its text. If the text is too long for the screen, shrinks its font instead.
void PopupDialog::FitHeightToMessage() {
    if (!body || body != textContainer)
        return;
    constexpr int margin = 40, restOfDialog = 400;
    const int maxHeight = int(widgets::UiRoot::ScreenSizeInUnits().y) - restOfDialog;
    textMsgLabel->overflowMethod = widgets::Overflow::ResizeHeight;
    int needed = int(std::ceil(textMsgLabel->PrintedSize().y)) + 2 * margin;
    if (needed > maxHeight) {
        needed = maxHeight;
        textMsgLabel->overflowMethod = widgets::Overflow::ShrinkContent;
        textMsgLabel->SetHeight(maxHeight - 2 * margin);
    }
    centerTexture->SetHeight(std::max(minHeight, needed));
}

void PopupDialog::SetInput(widgets::InputField& input, const Text& placeholder, const Text& value, int characterLimit) {
    input.characterLimit = characterLimit;
    input.defaultText = placeholder;
    input.SetValueSilently(value);
}

void PopupDialog::SetActiveContainer(Ref<engine::Object> container, int height) {
    body = container;
    centerTexture->SetHeight(height);
    container->SetActive(true);
    dialogContent->SetActive(true);
    shield->SetActive(true);
    blackBackgroundWidget->SetAlpha(0);
    rootContainerWidget->SetAlpha(0);
    fading = StartRoutine(FadeIn());
}

/// Blocks touches until the dialog is fully visible, because the user may still be tapping the screen behind it.
engine::Routine PopupDialog::FadeIn() {
    co_await engine::Seconds(WAIT_UI_PREPARE_DELAY);
    constexpr float duration = 0.15f;
    for (float passed = 0; passed < duration;) {
        passed += engine::Clock::Get().Delta();
        const float part = engine::Clamp01(passed / duration);
        blackBackgroundWidget->SetAlpha(BLACK_BACKGROUND_ALPHA_MAX * part);
        rootContainerWidget->SetAlpha(part);
        if (part < 1)
            co_await engine::NextFrame();
    }
    shield->SetActive(false);
    if (auto* field = body->GetInSubtree<widgets::InputField>()) {
        field->Select();
        field->OnKey(widgets::Key::SelectAll, false); // so that typing replaces the value
    }
}

void PopupDialog::Hide() {
    fading.Stop();
    for (auto& each :
         {textContainer, userRenameContainer, setTimeContainer, deviceListContainer, notificationScheduleContainer})
        each->SetActive(false);
    dialogContent->SetActive(false);
    body = nullptr;
    onOneBtnCallback = onLeftBtnCallback = onRightBtnCallback = onSearchAgain = {};
    onInputStringApplyCallback = {};
    onInputIntApplyCallback = {};
    onScheduleSaveClick = {};
    if (auto* list = deviceListContainer->GetInSubtree<IDevicesListDialog>(true))
        list->onDeviceSelected = {};
    SetScreenBackKeyEnabled(true);
}

void PopupDialog::OnLeftClick() {
    if (!body || body == deviceListContainer)
        return;
    const auto callback = onLeftBtnCallback;
    Hide();
    callback();
}

/// Called when the user taps the button in the dialog's corner. If the dialog shows a list of sensors, this button
/// starts a new search. Otherwise, it closes the dialog.
void PopupDialog::OnCornerClick() {
    if (body != deviceListContainer)
        return OnLeftClick();
    const auto callback = onSearchAgain; // a copy, because calling it may replace onSearchAgain
    callback();
}

void PopupDialog::Confirm(const Done& textDialogAction) {
    if (body == setTimeContainer)
        return ConfirmTime();
    const auto action = textDialogAction;
    const auto apply = onInputStringApplyCallback;
    const auto save = onScheduleSaveClick;
    const auto confirmed = body;
    if (!confirmed || confirmed == deviceListContainer)
        return;
    Hide();
    if (confirmed == textContainer)
        action();
    else if (confirmed == userRenameContainer)
        apply(userRenameInput->Value());
    else
        save(timeSelector->Hour(), timeSelector->Minute(), daysSelector->SelectedItemsI());
}

void PopupDialog::ConfirmTime() {
    const auto apply = onInputIntApplyCallback;
    const auto time = engine::ParseInteger<int>(setTimeInput->Value());
    Hide();
    if (time)
        apply(std::max(*time, minTime));
}

} // namespace ui::shell
