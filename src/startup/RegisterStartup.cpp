#include "startup/RegisterStartup.h"

#include "engine/scene/ComponentType.h"
#include "startup/ApplicationInstance.h"

namespace startup {

void RegisterStartup() {
    engine::RegisterComponents<ApplicationInstance>();
}

} // namespace startup
