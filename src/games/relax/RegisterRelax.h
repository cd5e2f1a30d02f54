#pragma once

namespace games::relax {

/// Makes the components of the relax games known to scene files.
void RegisterRelax();

} // namespace games::relax
