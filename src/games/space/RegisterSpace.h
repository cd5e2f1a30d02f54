#pragma once

namespace games::space {

/// Registers the components of the space game, so that scene files can use them.
void RegisterSpace();

} // namespace games::space
