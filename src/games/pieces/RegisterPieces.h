#pragma once

namespace games::pieces {

/// Registers the components of the developers' scene, so that scene files can use them.
void RegisterPieces();

} // namespace games::pieces
