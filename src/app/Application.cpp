#include "app/Application.h"

#include "app/Components.h"
#include "app/SensorClock.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Files.h"
#include "engine/scene/World.h"

namespace app {

Application::BeforeDisplay::BeforeDisplay() {
    engine::MountAssets(std::make_shared<engine::AssetFolder>(engine::AssetsFolder()));
    RegisterAllComponents();
    UseEngineClockForSensors();
}

Application::Application(engine::Host::View view, const std::string& scene) : host(view) {
    engine::World::Get().Load(scene);
}

} // namespace app
