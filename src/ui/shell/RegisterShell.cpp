#include "ui/shell/RegisterShell.h"

#include "ui/shell/BackButton.h"
#include "ui/shell/BiofeedbackHUD.h"
#include "ui/shell/EmailLoginScreen.h"
#include "ui/shell/LoginScreen.h"
#include "ui/shell/NotchHeaderHelper.h"
#include "ui/shell/PoliticsLabelClick.h"
#include "ui/shell/PwdHide.h"
#include "ui/shell/RegistrationScreen.h"
#include "ui/shell/StandInScreen.h"
#include "ui/shell/TextSize.h"
#include "ui/shell/WelcomScreen.h"

namespace ui::shell {

void RegisterShell() {
    engine::RegisterComponents<BiofeedbackHUD, StandInScreen, StartUpSequence, WelcomeSreenSwipe, WelcomScreen,
                               LoginScreen, EmailLoginScreen, RegistrationScreen, UserInputController, PwdHide,
                               PoliticsLabelClick, BackButton, NotchHeaderHelper, TextSize>();
}

} // namespace ui::shell
