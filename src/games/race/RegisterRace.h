#pragma once

namespace games::race {

/// Registers the components of the car race, so that scene files can use them.
void RegisterRace();

} // namespace games::race
