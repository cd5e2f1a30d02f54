#pragma once

#include "app/WidgetInput.h"
#include "engine/host/Host.h"

#include <string>

namespace app {

/// The whole application, from its start-up to its end.
class Application {
public:
    static constexpr const char* firstScene = "FirstLight";

    /// Everything is wired here, in this order: folders, components, sensors, display, scene.
    explicit Application(engine::Host::View view, const std::string& scene = firstScene);

    engine::Host& GetHost() { return host; }

private:
    struct BeforeDisplay {
        BeforeDisplay();
    };
    BeforeDisplay beforeDisplay;
    engine::Host host;
    WidgetInput widgetInput;
};

} // namespace app
