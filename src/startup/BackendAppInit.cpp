#include "startup/BackendAppInit.h"

#include "backend/interfaces/Backend.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Log.h"

namespace startup {

void BackendAppInit::OnStarted() {
    const auto& dependencies = backend::Backend::Get().dependencies;
    if (!dependencies)
        return;
    dependencies->CheckAndFix(backend::Done([](const backend::Error& error) {
        if (error)
            engine::Log::Error("[BackendAppInit] the backend can't be used: " + engine::EnumName(error.code) + ", " +
                               error.message);
        else
            engine::Log::Info("[BackendAppInit] initialized");
    }));
}

} // namespace startup
