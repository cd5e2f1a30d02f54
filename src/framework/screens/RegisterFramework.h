#pragma once

namespace framework {

/// Makes the framework's components known to scene files.
void RegisterFramework();

} // namespace framework
