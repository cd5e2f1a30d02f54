#pragma once

namespace startup {

/// Makes the application's own component known to scene files.
void RegisterStartup();

} // namespace startup
