#pragma once

namespace games::columns {

/// Makes the components of the column view known to scene files.
void RegisterColumns();

} // namespace games::columns
