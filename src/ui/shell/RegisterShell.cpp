#include "ui/shell/RegisterShell.h"

#include "ui/shell/BiofeedbackHUD.h"
#include "ui/shell/StandInScreen.h"
#include "ui/shell/WelcomScreen.h"

namespace ui::shell {

void RegisterShell() {
    engine::RegisterComponents<BiofeedbackHUD, StandInScreen, StartUpSequence, WelcomeSreenSwipe, WelcomScreen>();
}

} // namespace ui::shell
