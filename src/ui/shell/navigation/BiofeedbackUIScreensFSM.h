#pragma once

#include "framework/screens/UIScreen.h"
#include "framework/states/StateMachine.h"
#include "records/EGameDeviceType.h"
#include "ui/shell/navigation/EUIScreens.h"

#include <map>

namespace ui::shell {

class BiofeedbackHUD;

/// The state machine for all transitions between screens. Each state shows its screen on entry and hides it on exit. A
/// signal only triggers transitions from the current state.
class BiofeedbackUIScreensFSM : public framework::StateMachine {
public:
    explicit BiofeedbackUIScreensFSM(BiofeedbackHUD& hud) : hud(hud) {}

    void Init() override;

    /// Returns the type of sensor that the user has selected, or NotSelected if the settings aren't loaded yet.
    static records::EGameDeviceType GetDeviceType();
    static EUIScreens GetDevicePreparationScreen();

private:
    using Side = framework::ScreenShowAnimationDir;
    struct Page;
    static const std::vector<Page> pages;

    void CloseUnusedWelcomeScreen();
    void Enter(const Page& page);
    void Leave(const Page& page);
    static std::string_view FirstPageName();

    BiofeedbackHUD& hud;
};

} // namespace ui::shell
