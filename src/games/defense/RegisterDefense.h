#pragma once

namespace games::defense {

/// Makes the components of the forest and the castle known to scene files.
void RegisterDefense();

} // namespace games::defense
