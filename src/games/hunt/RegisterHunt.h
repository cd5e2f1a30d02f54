#pragma once

namespace games::hunt {

/// Registers the components of the dragon hunt, so that scene files can use them.
void RegisterHunt();

} // namespace games::hunt
