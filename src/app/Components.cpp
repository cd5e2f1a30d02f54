#include "app/Components.h"

#include "app/KeyboardControl.h"
#include "app/Mailbox.h"
#include "app/PictureChoice.h"
#include "cloud/login/RegisterLogin.h"
#include "engine/physics/Physics.h"
#include "engine/render/RenderComponents.h"
#include "engine/sound/AudioSource.h"
#include "engine/video/VideoPlayer.h"
#include "framework/core/RegisterCoreComponents.h"
#include "framework/screens/RegisterFramework.h"
#include "game_host/binding/EnsureTrainingSession.h"
#include "game_host/RegisterGameHost.h"
#include "games/columns/RegisterColumns.h"
#include "games/defense/RegisterDefense.h"
#include "games/grass/RegisterGrass.h"
#include "games/hunt/RegisterHunt.h"
#include "games/pieces/RegisterPieces.h"
#include "games/planes/RegisterPlanes.h"
#include "games/race/RegisterRace.h"
#include "games/relax/RegisterRelax.h"
#include "games/space/RegisterSpace.h"
#include "startup/RegisterStartup.h"
#include "training/simulation/RegisterSimulationPanels.h"
#include "ui/shell/RegisterShell.h"
#include "ui/training/RegisterTraining.h"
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
    cloud::RegisterLogin();
    game_host::RegisterGameHost();
    games::columns::RegisterColumns();
    games::defense::RegisterDefense();
    games::grass::RegisterGrass();
    games::hunt::RegisterHunt();
    games::pieces::RegisterPieces();
    games::planes::RegisterPlanes();
    games::race::RegisterRace();
    games::relax::RegisterRelax();
    games::space::RegisterSpace();
    startup::RegisterStartup();
    training::simulation::RegisterSimulationPanels();
    ui::shell::RegisterShell();
    ui::training::RegisterTraining();
    engine::RegisterComponents<game_host::DeveloperGameMenu, game_host::EnsureTrainingSession, Mailbox, KeyboardControl,
                               PictureChooser, PictureChoice>();
}

} // namespace app
