#include "games/planes/RegisterPlanes.h"

#include "games/flight/ScreenFitters.h"
#include "games/flight/SmoothCamera.h"
#include "games/planes/aerostat/Aerostat.h"
#include "games/planes/aerostat/BackgroundSpace.h"
#include "games/planes/aerostat/ItemsController.h"
#include "games/planes/backdrop/FeedbackScroll.h"
#include "games/planes/backdrop/Landscape.h"
#include "games/planes/backdrop/LoopGround.h"
#include "games/planes/backdrop/ParallaxController.h"
#include "games/planes/backdrop/PassingScenery.h"
#include "games/planes/hud/AerostatGameHUD.h"
#include "games/planes/hud/BeeGameHUD.h"
#include "games/planes/hud/PlanesGamesSampleHUD.h"
#include "games/planes/play/ApplicationController.h"
#include "games/planes/play/Bee.h"
#include "games/planes/play/StreamRenderer.h"
#include "games/planes/things/DestroyBoom.h"

namespace games::planes {

void RegisterPlanes() {
    engine::RegisterComponents<
        Aerostat, AerostatGameHUD, AerostatShape, ApplicationController, BackgroundSpace, Bee, BeeGameHUD, Bird,
        DebugInfo, Item, ItemsController, MovingClouds, PlanesGamesSampleController, PlanesGamesSampleHUD, DestroyBoom,
        Friendly, Hostile, Landscape, LoopGround, FeedbackScroll, ObstacleBase, ObstaclesManager, ParallaxController,
        Plane, PlaneSizer, PassingScenery, LightStream, StreamBand, StreamStrokes, Ufo>();
    engine::RegisterComponents<flight::ColliderSizer, flight::ParticleBoxHeightSizer, flight::PlanesGameHUD,
                               flight::SmoothCamera, flight::WorldPisitioner>();
}

} // namespace games::planes
