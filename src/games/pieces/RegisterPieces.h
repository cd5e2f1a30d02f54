#pragma once

namespace games::pieces {

/// Makes the components of the developers' scene for the games' pieces known to scene files.
void RegisterPieces();

} // namespace games::pieces
