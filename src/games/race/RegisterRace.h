#pragma once

namespace games::race {

/// Makes the components of the car race known to scene files.
void RegisterRace();

} // namespace games::race
