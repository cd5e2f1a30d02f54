#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/sensors/preparation/AppSiteVideoPlayerManager.h"
#include "ui/shell/sensors/preparation/DevicePreparationProviderSelector.h"

namespace ui::shell {

/// The last screen before a game: the user puts the sensor on, and starts once the contact is good. Each product line
/// has a screen and a view of its own.
class DevicePreparationScreenController : public ShellScreen {
public:
    float waitBeforeElectrodesReadTime = 3; ///< seconds to put the sensor on before its contact is checked
    float waitBeforeElectrodesSetDone = 2; ///< seconds that the contact has to hold

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

    // Handlers of the buttons.

    void OnPressStartButton();
    void OnOtherDeviceClick();
    void OnPlayAppSiteVideoClick();
    void OnStopAppSiteVideoClick();

protected:
    void OnBackPressed() override; ///< stops a running video; otherwise goes back

private:
    void EnableVideo() { uiManager->EnableVideo(); }

    engine::Ref<DevicePreparationViewBase> uiManager;
    engine::Ref<DevicePreparationProviderSelector> preparationProviderSelector;
    engine::Ref<AppSiteVideoPlayerManager> appSiteVideoPlayerManager; ///< null if there are no videos
    engine::Ref<DevicePreparationProviderBase> preparationProvider;

    BOOST_DESCRIBE_CLASS(DevicePreparationScreenController, (ShellScreen),
                         (waitBeforeElectrodesReadTime, waitBeforeElectrodesSetDone, OnPressStartButton,
                          OnOtherDeviceClick, OnPlayAppSiteVideoClick, OnStopAppSiteVideoClick),
                         (), (uiManager, preparationProviderSelector, appSiteVideoPlayerManager))
};

} // namespace ui::shell
