#pragma once

#include "app/BackendLink.h"
#include "app/WidgetInput.h"
#include "engine/host/Host.h"
#include "framework/ApplicationConstants.h"

#include <filesystem>
#include <string>

namespace app {

/// The whole application. The constructor starts it, and the destructor shuts it down.
class Application {
public:
    static constexpr const char* firstScene = framework::ApplicationConstants::BIOFEEDBACK_SCENE_NAME_MAIN_WINDOW;

    /// Sets up folders, components, sensors, backend, display and scene, in this order. Files in the folder `assets`,
    /// if given, override the shipped ones.
    explicit Application(engine::Host::View view, const std::string& scene = firstScene,
                         const std::filesystem::path& assets = {});

    engine::Host& GetHost() { return host; }

private:
    struct SetupBeforeDisplay {
        explicit SetupBeforeDisplay(const std::filesystem::path& assets);
    };
    SetupBeforeDisplay setupBeforeDisplay;
    BackendLink backendLink;
    engine::Host host;
    WidgetInput widgetInput;
};

} // namespace app
