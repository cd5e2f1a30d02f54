#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/sensors/preparation/AppSiteVideoPlayerManager.h"
#include "ui/shell/sensors/preparation/DevicePreparationProviderSelector.h"

namespace ui::shell {

/// Helps the user put the sensor on. Once the contact is good, the user can start the game, which GameStartedScreen
/// then loads. Each product line has its own screen and view.
class DevicePreparationScreenController : public ShellScreen {
public:
    float waitBeforeElectrodesReadTime = 3; ///< seconds to put the sensor on before its contact is checked
    float waitBeforeElectrodesSetDone = 2; ///< seconds that the contact must last before the game can start

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

    // Called by the screen's buttons.

    void OnPressStartButton();
    void OnOtherDeviceClick();
    void OnPlayAppSiteVideoClick();
    void OnStopAppSiteVideoClick();

protected:
    void OnBackPressed() override; ///< stops the video if one is playing, otherwise closes the screen

private:
    void EnableVideo() { uiManager->EnableVideo(); }

    engine::Ref<DevicePreparationViewBase> uiManager;
    engine::Ref<DevicePreparationProviderSelector> preparationProviderSelector;
    engine::Ref<AppSiteVideoPlayerManager> appSiteVideoPlayerManager; ///< null if the product line has no videos
    engine::Ref<DevicePreparationProviderBase> preparationProvider;

    BOOST_DESCRIBE_CLASS(DevicePreparationScreenController, (ShellScreen),
                         (waitBeforeElectrodesReadTime, waitBeforeElectrodesSetDone, OnPressStartButton,
                          OnOtherDeviceClick, OnPlayAppSiteVideoClick, OnStopAppSiteVideoClick),
                         (), (uiManager, preparationProviderSelector, appSiteVideoPlayerManager))
};

} // namespace ui::shell
