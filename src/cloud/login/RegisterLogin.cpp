#include "cloud/login/RegisterLogin.h"

#include "cloud/login/AuthHeaderController.h"
#include "cloud/login/LoginFlowScreenBackgroundScript.h"
#include "cloud/login/RegionRestrictionsController.h"
#include "cloud/login/SignInButtonController.h"
#include "engine/scene/ComponentType.h"

namespace cloud {

void RegisterLogin() {
    engine::RegisterComponents<AuthHeaderController, LoginFlowScreenBackgroundScript, RegionRestrictionsController,
                               SignInButtonController>();
}

} // namespace cloud
