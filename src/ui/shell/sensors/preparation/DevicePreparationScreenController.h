#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/sensors/preparation/AppSiteVideoPlayerManager.h"
#include "ui/shell/sensors/preparation/DevicePreparationProviderSelector.h"

namespace ui::shell {

/// The last step before a game: the sensor is put on, and the person starts when it sits well. There is one for each
/// line of sensors, with a view of its own.
class DevicePreparationScreenController : public ShellScreen {
public:
    float waitBeforeElectrodesReadTime = 3; ///< seconds to put it on, before anybody looks
    float waitBeforeElectrodesSetDone = 2; ///< seconds that the contact has to hold

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

    // Handlers of the buttons.

    void OnPressStartButton();
    void OnOtherDeviceClick();
    void OnPlayAppSiteVideoClick();
    void OnStopAppSiteVideoClick();

protected:
    void OnBackPressed() override; ///< ends a film first

private:
    void EnableVideo() { uiManager->EnableVideo(); }

    engine::Ref<DevicePreparationViewBase> uiManager;
    engine::Ref<DevicePreparationProviderSelector> preparationProviderSelector;
    engine::Ref<AppSiteVideoPlayerManager> appSiteVideoPlayerManager; ///< none where there are no films
    engine::Ref<DevicePreparationProviderBase> preparationProvider;

    BOOST_DESCRIBE_CLASS(DevicePreparationScreenController, (ShellScreen),
                         (waitBeforeElectrodesReadTime, waitBeforeElectrodesSetDone, OnPressStartButton,
                          OnOtherDeviceClick, OnPlayAppSiteVideoClick, OnStopAppSiteVideoClick),
                         (), (uiManager, preparationProviderSelector, appSiteVideoPlayerManager))
};

} // namespace ui::shell
