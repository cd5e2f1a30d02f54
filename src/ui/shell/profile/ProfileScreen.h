#pragma once

#include "ui/shell/calibration/EegTestResultView.h"
#include "ui/shell/calibration/EegTestScrollView.h"
#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/profile/ProfilePhotoManager.h"
#include "ui/shell/sensors/remembered/DeviceInfoProfileView.h"
#include "widgets/Button.h"

namespace ui::shell {

/// Shows the user's name and photo, and the saved sensor.
class ProfileScreen : public ShellScreen {
public:
    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

    // Called by the screen's buttons.

    void OnLogoutPressed();
    void OnEditNamePressed();
    void OnSelectProfilePhotoPressed();

    // No visible button calls these functions. The scene has buttons for most of them, but these are always hidden.

    void OnSelectDevicePressed();
    void OnStartTestPressed();
    void OnLoadLastTestPressed();
    void OnNotifyScheduleClicked();
    void ShowReviewDialog();
    void OnDeleteStatisticCacheClick();
    void SyncProfileInfo();

protected:
    void OnBackPressed() override;

private:
    void LoadDevicesList();
    void OnDeviceConnected();
    void OnDeviceStartDelete();
    void ShowPendingTestResult();
    void OnLoadTestPressed(EegTestScrollViewEntry& entry);
    void SetBusy(bool isBusy) { loadingBackgroundGO->SetActive(isBusy); }
    void SetBusyOff() { SetBusy(false); }
    void ShowUser();
    void Logout();
    void Rename(std::string name);
    void OnProfileUpdated();
    void OnProfileUpdateFailed(const std::string& reason);
    void LoadPhoto();
    void UpdateProfilePhotoFromCache(ProfilePhotoManager::Photo photo);
    void UpdateProfilePhotoFromCloud(ProfilePhotoManager::Photo photo);

    engine::Ref<engine::Object> renameBtn;
    engine::Ref<widgets::Button> profilePhotoButton;
    engine::Ref<widgets::Label> userNameLabel, userEmailLabel;
    engine::Ref<widgets::Image> profilePhotoTexture;
    engine::Ref<engine::Object> defaultProfilePhoto; ///< visible if there is no photo
    engine::Ref<engine::Object> userpicLoadingSpinerGO;
    engine::Ref<ProfilePhotoManager> profilePhotoManager;
    engine::Ref<DeviceInfoProfileView> deviceInfoProfileView;
    engine::Ref<engine::Object> noDevicesLabel;
    engine::Ref<EegTestResultView> testResultDialog;
    engine::Ref<EegTestScrollView> testsScrollView;
    engine::Ref<engine::Object> loadingBackgroundGO; ///< blocks touches during operations such as signing out
    bool isPhotoLoaded = false;

    BOOST_DESCRIBE_CLASS(ProfileScreen, (ShellScreen),
                         (OnLogoutPressed, OnEditNamePressed, OnSelectProfilePhotoPressed, OnSelectDevicePressed,
                          OnStartTestPressed, OnLoadLastTestPressed, OnNotifyScheduleClicked, ShowReviewDialog,
                          OnDeleteStatisticCacheClick, SyncProfileInfo),
                         (),
                         (renameBtn, profilePhotoButton, userNameLabel, userEmailLabel, profilePhotoTexture,
                          defaultProfilePhoto, userpicLoadingSpinerGO, profilePhotoManager, deviceInfoProfileView,
                          noDevicesLabel, testResultDialog, testsScrollView, loadingBackgroundGO))
};

} // namespace ui::shell
