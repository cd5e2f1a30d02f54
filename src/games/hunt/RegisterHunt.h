#pragma once

namespace games::hunt {

/// Makes the components of the dragon hunt known to scene files.
void RegisterHunt();

} // namespace games::hunt
