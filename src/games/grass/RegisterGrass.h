#pragma once

namespace games::grass {

/// Registers grass and the map of its ground, so that scene files can use them.
void RegisterGrass();

} // namespace games::grass
