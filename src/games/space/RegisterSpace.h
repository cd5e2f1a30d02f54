#pragma once

namespace games::space {

/// Makes the components of the space game known to scene files.
void RegisterSpace();

} // namespace games::space
