#include "games/grass/RegisterGrass.h"

#include "games/grass/GrassComputeScript.h"
#include "games/grass/RenderTerrainMap.h"

namespace games::grass {

void RegisterGrass() {
    engine::RegisterComponents<GrassComputeScript, GrassPainter, RenderTerrainMap, ShaderInteractor>();
}

} // namespace games::grass
