#pragma once

namespace games::grass {

/// Registers the components for grass, so that scene files can use them.
void RegisterGrass();

} // namespace games::grass
