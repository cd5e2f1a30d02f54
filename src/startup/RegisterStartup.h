#pragma once

namespace startup {

/// Makes the application's own components known to scene files.
void RegisterStartup();

} // namespace startup
