#pragma once

#include "framework/screens/HUD.h"
#include "ui/shell/navigation/BiofeedbackUIScreensFSM.h"
#include "ui/shell/navigation/DeviceListItem.h"
#include "ui/shell/navigation/EUIScreens.h"

#include <optional>

namespace ui::shell {

/// The HUD of the main scene. It finds all screens, starts the state machine that connects them, and shows and hides
/// them for it.
class BiofeedbackHUD : public framework::HUD {
public:
    using Side = framework::ScreenShowAnimationDir;

    EUIScreens CurrentScreenType = EUIScreens::InitScreen; ///< during a transition, the screen that opens
    EUIScreens PreviousScreenType = EUIScreens::InitScreen; ///< during a transition, the screen that closes
    std::vector<DeviceListItem> DeviceIconsThemes; ///< how sensors look in lists
    engine::Ref<engine::Object> afterGame; ///< black cover that fades out after a game

    // These ignore a screen that the scene doesn't have, but still update the types above.

    void ShowScreen(EUIScreens screen, Side moveFromScreenSide = Side::None);
    void HideScreen(EUIScreens screen, Side moveToScreenSide = Side::None);
    void CloseScreen(EUIScreens screen); ///< destroys the screen
    framework::UIScreen* GetMapedUIScreen(EUIScreens screen) const;

    void OnStarted() override;
    void OnDestroyed() override;

private:
    void CacheScreens();
    void HideAllButFirst();
    void FollowAccount();
    void FollowMessages();
    void FollowDownloads(bool on);
    void Dispatch_AuthCompleted();
    void Dispatch_AuthFailed();
    void OnRegistrationEnded();

    std::optional<BiofeedbackUIScreensFSM> screenMachine;

    BOOST_DESCRIBE_CLASS(BiofeedbackHUD, (HUD), (DeviceIconsThemes, afterGame), (), ())
};

} // namespace ui::shell
