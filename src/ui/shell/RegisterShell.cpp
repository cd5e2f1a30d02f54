#include "ui/shell/RegisterShell.h"

#include "ui/shell/BiofeedbackHUD.h"
#include "ui/shell/StandInScreen.h"

namespace ui::shell {

void RegisterShell() {
    engine::RegisterComponents<BiofeedbackHUD, StandInScreen>();
}

} // namespace ui::shell
