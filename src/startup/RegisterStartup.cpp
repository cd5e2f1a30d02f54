#include "startup/RegisterStartup.h"

#include "engine/scene/ComponentType.h"
#include "startup/ApplicationInstance.h"
#include "startup/BackendAppInit.h"

namespace startup {

void RegisterStartup() {
    engine::RegisterComponents<ApplicationInstance, BackendAppInit>();
}

} // namespace startup
