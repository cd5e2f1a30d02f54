#pragma once

#include "framework/screens/HUD.h"
#include "ui/shell/navigation/BiofeedbackUIScreensFSM.h"
#include "ui/shell/navigation/DeviceListItem.h"
#include "ui/shell/navigation/EUIScreens.h"

#include <optional>

namespace ui::shell {

/// The HUD of the main scene. Finds all screens and starts the state machine for the transitions between them. The
/// state machine calls ShowScreen() and HideScreen().
class BiofeedbackHUD : public framework::HUD {
public:
    using Side = framework::ScreenShowAnimationDir;

    /// The visible screen. During a transition, the screen that is opening.
    EUIScreens CurrentScreenType = EUIScreens::InitScreen;
    EUIScreens PreviousScreenType = EUIScreens::InitScreen; ///< the screen that was visible before the current one
    std::vector<DeviceListItem> DeviceIconsThemes; ///< one icon for each type of sensor, for use in lists
    engine::Ref<engine::Object> afterGameFader; ///< black overlay that fades out after a game

    // ShowScreen() sets CurrentScreenType, and HideScreen() sets PreviousScreenType, even if the screen is missing from
    // the scene.

    void ShowScreen(EUIScreens screen, Side moveFromScreenSide = Side::None);
    void HideScreen(EUIScreens screen, Side moveToScreenSide = Side::None);
    void CloseScreen(EUIScreens screen); ///< destroys the screen
    framework::UIScreen* GetMapedUIScreen(EUIScreens screen) const;

    void OnStarted() override;
    void OnDestroyed() override;

private:
    void CacheScreens();
    void HideAllButFirstScreen();
    void SubscribeToAccount();
    void SubscribeToMessages();
    void SetToastProgressSubscribed(bool on);
    void Dispatch_AuthCompleted();
    void Dispatch_AuthFailed();
    void OnAccountCreated();

    std::optional<BiofeedbackUIScreensFSM> screenStateMachine;

    BOOST_DESCRIBE_CLASS(BiofeedbackHUD, (HUD), (DeviceIconsThemes, afterGameFader), (), ())
};

} // namespace ui::shell
