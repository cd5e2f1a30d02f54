#pragma once

namespace games::pieces {

/// Registers the components of the scene "Pieces", which is meant for developers.
void RegisterPieces();

} // namespace games::pieces
