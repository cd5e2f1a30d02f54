#pragma once

namespace games::defense {

/// Registers the components of the forest and castle games, so that scene files can use them.
void RegisterDefense();

} // namespace games::defense
