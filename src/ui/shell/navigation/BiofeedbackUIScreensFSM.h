#pragma once

#include "framework/screens/UIScreen.h"
#include "framework/states/StateMachine.h"
#include "records/EGameDeviceType.h"
#include "ui/shell/navigation/EUIScreens.h"

#include <map>

namespace ui::shell {

class BiofeedbackHUD;

/// All ways between the screens. Each state shows its screen when it is entered and hides it when it is left; each way
/// has a signal, which counts only while the way's beginning is the current state.
class BiofeedbackUIScreensFSM : public framework::StateMachine {
public:
    explicit BiofeedbackUIScreensFSM(BiofeedbackHUD& hud) : hud(hud) {}

    void Init() override;

    /// The product line that the user has chosen; NotSelected before it is known.
    static records::EGameDeviceType GetDeviceType();
    static EUIScreens GetDevicePreparationScreen();

private:
    using Side = framework::ScreenShowAnimationDir;
    struct Page;
    static const std::vector<Page> pages;

    void LeaveInit();
    void Enter(const Page& page);
    void Leave(const Page& page);
    static std::string_view StartPage();

    BiofeedbackHUD& hud;
};

} // namespace ui::shell
