#pragma once

namespace games::grass {

/// Makes grass and the map of its ground known to scene files.
void RegisterGrass();

} // namespace games::grass
