#pragma once

namespace games::relax {

/// Registers the components of the relax games, so that scene files can use them.
void RegisterRelax();

} // namespace games::relax
