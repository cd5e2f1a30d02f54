#pragma once

#include "framework/screens/HUD.h"
#include "ui/shell/navigation/BiofeedbackUIScreensFSM.h"
#include "ui/shell/navigation/DeviceListItem.h"
#include "ui/shell/navigation/EUIScreens.h"

#include <optional>

namespace ui::shell {

/// The main scene's display: it finds all screens, starts the ways between them, and shows and hides them for these.
class BiofeedbackHUD : public framework::HUD {
public:
    using Side = framework::ScreenShowAnimationDir;

    EUIScreens CurrentScreenType = EUIScreens::InitScreen; ///< on a way, where it leads
    EUIScreens PreviousScreenType = EUIScreens::InitScreen; ///< on a way, where it began
    std::vector<DeviceListItem> DeviceIconsThemes; ///< how sensors look in lists
    engine::Ref<engine::Object> afterGame; ///< the dark that a game ends in, and that gives way to the screens

    // A screen that the scene doesn't have is left out; the types change all the same.

    void ShowScreen(EUIScreens screen, Side moveFromScreenSide = Side::None);
    void HideScreen(EUIScreens screen, Side moveToScreenSide = Side::None);
    void CloseScreen(EUIScreens screen); ///< for good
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
