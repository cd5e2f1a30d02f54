#include "app/Components.h"

#include "app/PictureChoice.h"
#include "engine/physics/Physics.h"
#include "engine/render/RenderComponents.h"
#include "engine/sound/AudioSource.h"
#include "engine/video/VideoPlayer.h"
#include "framework/core/RegisterCoreComponents.h"
#include "framework/screens/RegisterFramework.h"
#include "training/simulation/RegisterSimulationPanels.h"
#include "widgets/charts/RegisterCharts.h"
#include "widgets/RegisterWidgets.h"

namespace app {

void RegisterAllComponents() {
    engine::RegisterRenderComponents();
    engine::RegisterPhysicsComponents();
    engine::RegisterSoundComponents();
    engine::RegisterVideoComponents();
    widgets::RegisterWidgets();
    widgets::RegisterCharts();
    framework::RegisterFramework();
    framework::core::RegisterCoreComponents();
    training::simulation::RegisterSimulationPanels();
    engine::RegisterComponents<PictureChooser, PictureChoice>();
}

} // namespace app
