#include "ui/shell/profile/ProfileScreen.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/content/ContentDataManager.h"
#include "cloud/data/RealtimeDatabaseManager.h"
#include "cloud/PersistentDataManager.h"
#include "cloud/WebRequestManager.h"
#include "devices/DeviceListManager.h"
#include "devices/DeviceSignals.h"
#include "engine/core/Log.h"
#include "framework/phone/INotificationProvider.h"
#include "framework/RuntimeAppContext.h"
#include "startup/ApplicationInstance.h"
#include "training/DeviceManager.h"
#include "ui/shell/developers/DebugScreenMsgUtil.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/navigation/BiofeedbackHUD.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/profile/ReminderSchedule.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using cloud::AuthManager;
using cloud::PersistentDataManager;
using devices::DeviceListManager;
using devices::DeviceSignals;
using framework::ToastMsgType;
using records::AuthType;
using training::DeviceManager;

void ProfileScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    const AuthType way = AuthManager::Instance()->AuthType();
    // Users can't edit a profile that an external provider manages.
    const bool isEditable = way == AuthType::EMAIL || way == AuthType::LOCAL;
    renameBtn->SetActive(isEditable);
    profilePhotoButton->SetEnabled(isEditable);
    deviceInfoProfileView->OnStartDelete.AddUnique({this, &ProfileScreen::OnDeviceStartDelete});
    deviceInfoProfileView->OnDeleted.AddUnique({this, &ProfileScreen::SetBusyOff});
    LoadDevicesList();
    DeviceSignals::Instance().DeviceConnected.AddUnique({this, &ProfileScreen::OnDeviceConnected});
    ShowUser();
    SetBusy(false);
    testsScrollView->onMethodEntryClicked.AddUnique({this, &ProfileScreen::OnLoadTestPressed});
    ShellScreen::Show(moveFromScreenSide);
    LoadPhoto();
    ShowPendingTestResult();
}

void ProfileScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    DeviceSignals::Instance().DeviceConnected.Remove({this, &ProfileScreen::OnDeviceConnected});
    profilePhotoManager->OnLoadFromCache.Clear();
    profilePhotoManager->OnLoadFromCloud.Clear();
    profilePhotoManager->CancelAll();
    SetBusy(false);
    isPhotoLoaded = false;
    userpicLoadingSpinerGO->SetActive(false);
    deviceInfoProfileView->Deinint();
    testResultDialog->Hide();
    if (auto* device = DeviceManager::Instance(); device && device->EegCalibration())
        device->EegCalibration()->ClearCalibration();
    if (auto* texts = DebugScreenMsgUtil::Instance())
        texts->HideAll();
    ShellScreen::Hide(moveToScreenSide);
}

/// Goes back to the menu. Does nothing while an operation such as signing out is running.
void ProfileScreen::OnBackPressed() {
    if (loadingBackgroundGO->IsActive())
        return;
    auto& signals = BiofeedbackUISignals::Instance();
    const auto* display = startup::ApplicationInstance::GetHUD<BiofeedbackHUD>();
    const bool isHeadband = DeviceManager::Instance()->Type() == records::EGameDeviceType::Veltra;
    if (isHeadband || display->PreviousScreenType == EUIScreens::MethodsSelectionScreenOne)
        signals.PS_BackToSelectionOneButtonPressed.Raise();
    else
        signals.PS_BackToSelectionTwoButtonPressed.Raise();
}

void ProfileScreen::LoadDevicesList() {
    engine::Log::Info("[ProfileScreen] LoadDevicesList");
    auto& manager = *DeviceManager::Instance();
    records::DeviceInfo device = manager.CurrentDeviceInfo();
    if (!manager.IsConnected() || device.Address.empty())
        device = DeviceListManager::GetLastSelectedDevice(true);
    const bool isThere = !device.Address.empty();
    deviceInfoProfileView->GetObject().SetActive(isThere);
    noDevicesLabel->SetActive(!isThere);
    if (isThere)
        deviceInfoProfileView->Init(device);
}

void ProfileScreen::OnDeviceConnected() {
    StartRoutine([](ProfileScreen* self) -> engine::Routine {
        co_await engine::Seconds(0.1);
        self->LoadDevicesList();
    }(this));
}

void ProfileScreen::OnDeviceStartDelete() {
    SetBusy(true);
    deviceInfoProfileView->GetObject().SetActive(false);
    noDevicesLabel->SetActive(true);
}

void ProfileScreen::OnSelectDevicePressed() {
    SetBusy(true);
    DeviceManager::Instance()->StartDisconnect(engine::Callback<>(this, [](ProfileScreen* self) {
        self->SetBusy(false);
        BiofeedbackUISignals::Instance().PS_SelectDeviceButtonPressed.Raise();
    }));
}

void ProfileScreen::OnStartTestPressed() {
    auto& device = *DeviceManager::Instance();
    device.SetDeviceTestEnabled(true);
    device.EegCalibration()->ClearCalibration();
    auto& signals = BiofeedbackUISignals::Instance();
    if (device.IsConnected())
        signals.PS_StartTestWithoutSeachButtonPressed.Raise();
    else
        signals.PS_StartTestWithSeachButtonPressed.Raise();
}

/// Shows the result if the user returns from a sensor test.
void ProfileScreen::ShowPendingTestResult() {
    auto& device = *DeviceManager::Instance();
    if (!device.DeviceTestEnabled())
        return;
    device.SetDeviceTestEnabled(false);
    auto& calibration = *device.EegCalibration();
    if (calibration.HasResult())
        testResultDialog->Show({calibration.ResultData(), calibration.SaveResults()});
}

void ProfileScreen::OnLoadLastTestPressed() {
    auto& calibration = *DeviceManager::Instance()->EegCalibration();
    if (calibration.HasResult())
        testResultDialog->Show({calibration.ResultData(), ""});
}

void ProfileScreen::OnLoadTestPressed(EegTestScrollViewEntry& entry) {
    const auto& test = entry.Model();
    if (test.saveName.empty())
        return;
    engine::Log::Info("[ProfileScreen][OnLoadTestPressed] Load test from file " + test.saveName);
    auto& calibration = *DeviceManager::Instance()->EegCalibration();
    calibration.LoadResults(test.saveName);
    if (calibration.HasResult())
        testResultDialog->Show({calibration.ResultData(), test.labelText});
}

void ProfileScreen::ShowUser() {
    const records::User user = PersistentDataManager::Instance()->CurrentUser();
    userNameLabel->text = user.name;
    userEmailLabel->text = user.email;
}

void ProfileScreen::OnEditNamePressed() {
    if (profilePhotoManager->IsBusy())
        return;
    const std::string title = GetString("title_user_name");
    PopupDialog::Instance()->ShowRenameDialog(GetString("title_edit_user_name"), title, title,
                                              PersistentDataManager::Instance()->CurrentUser().name,
                                              {this, &ProfileScreen::Rename});
}

void ProfileScreen::Rename(std::string name) {
    records::User user = PersistentDataManager::Instance()->CurrentUser();
    if (name == user.name)
        return;
    if (engine::Trim(name).empty())
        return ToastDialog::Instance()->Show(ToastMsgType::Error, GetString("txt_error_empty"));
    user.name = std::move(name);
    ToastDialog::Instance()->HideMsgAndProgress();
    SetBusy(true);
    AuthManager::Instance()->StartUpdateUserBackendProfile(user, {this, &ProfileScreen::OnProfileUpdated},
                                                           {this, &ProfileScreen::OnProfileUpdateFailed});
}

void ProfileScreen::SyncProfileInfo() {
    const engine::Callback<> onFail(
        this, [](ProfileScreen* self) { self->OnProfileUpdateFailed(GetString("backend_error_BaseError")); });
    AuthManager::Instance()->StartSyncUserBackendProfile({this, &ProfileScreen::OnProfileUpdated}, onFail, false);
}

void ProfileScreen::OnProfileUpdated() {
    ToastDialog::Instance()->Show(ToastMsgType::Info, GetString("auth_profile_update_email"));
    ShowUser();
    SetBusy(false);
}

void ProfileScreen::OnProfileUpdateFailed(const std::string& reason) {
    ToastDialog::Instance()->Show(ToastMsgType::Error, reason);
    SetBusy(false);
}

void ProfileScreen::OnLogoutPressed() {
    PopupDialog::Instance()->ShowYesNoDialog(GetString("title_logout"), GetString("title_logout_detail"),
                                             {this, &ProfileScreen::Logout});
}

/// Signs the user out, and clears their cached data and saved sensors, but doesn't delete the account. The order
/// matters, because a step may need data that a later step clears.
void ProfileScreen::Logout() {
    SetBusy(true);
    cloud::RealtimeDatabaseManager::Instance().ResetCache();
    AuthManager::Instance()->SignOut();
    PersistentDataManager::Instance()->CleanData();
    framework::RuntimeAppContext::Instance().Shutdown();
    cloud::WebRequestManager::Instance()->ClearRequestQueue();
    if (auto* content = cloud::ContentDataManager::Instance())
        content->CleanRuntimeCache(false);
    framework::INotificationProvider::Current->RemoveAll();
    DeviceListManager::Clear();
    DeviceManager::Instance()->StartDisconnect(engine::Callback<>(this, [](ProfileScreen* self) {
        self->SetBusy(false);
        BiofeedbackUISignals::Instance().PS_LogoutButtonPressed.Raise();
    }));
}

void ProfileScreen::LoadPhoto() {
    if (PersistentDataManager::Instance()->CurrentUser().authSystem == AuthType::APPLE || isPhotoLoaded)
        return;
    profilePhotoManager->CancelAll(); // otherwise, an upload from an earlier visit could prevent loading the photo
    userpicLoadingSpinerGO->SetActive(true);
    profilePhotoManager->OnLoadFromCache.AddUnique({this, &ProfileScreen::UpdateProfilePhotoFromCache});
    profilePhotoManager->OnLoadFromCloud.AddUnique({this, &ProfileScreen::UpdateProfilePhotoFromCloud});
    profilePhotoManager->LoadProfilePhotoFromCache();
}

void ProfileScreen::UpdateProfilePhotoFromCache(ProfilePhotoManager::Photo photo) {
    profilePhotoManager->OnLoadFromCache.Clear();
    profilePhotoTexture->SetTexture(photo);
    defaultProfilePhoto->SetActive(!photo);
    if (photo)
        UpdateProfilePhotoFromCloud(nullptr);
    else
        profilePhotoManager->LoadProfilePhotoFromCloud(); // the cached photo is missing or damaged
}

void ProfileScreen::UpdateProfilePhotoFromCloud(ProfilePhotoManager::Photo photo) {
    if (photo) {
        profilePhotoTexture->SetTexture(photo);
        defaultProfilePhoto->SetActive(false);
    }
    // Keep the spinner if the photo is still loading. This can happen because the end of an earlier upload also raises
    // OnLoadFromCloud.
    userpicLoadingSpinerGO->SetActive(profilePhotoManager->IsBusy());
    isPhotoLoaded = true;
}

void ProfileScreen::OnSelectProfilePhotoPressed() {
    if (profilePhotoManager->IsBusy() || !isPhotoLoaded)
        return;
    userpicLoadingSpinerGO->SetActive(true);
    profilePhotoManager->SelectImageFromGallery();
}

void ProfileScreen::OnNotifyScheduleClicked() {
    ShowReminderSchedule();
}

void ProfileScreen::ShowReviewDialog() {
    startup::ApplicationInstance::Instance()->ShowReviewDialog();
}

void ProfileScreen::OnDeleteStatisticCacheClick() {
    const engine::Callback<> clear([] { cloud::RealtimeDatabaseManager::Instance().ResetCache(); });
    PopupDialog::Instance()->ShowYesNoDialog(GetString("title_clear_stat_cache"), GetString("text_clear_stat_cache"),
                                             clear, {}, false, engine::Color(1, 0, 0, 1));
}

} // namespace ui::shell
