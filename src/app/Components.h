#pragma once

namespace app {

/// Makes the components of every folder known to scene files.
void RegisterAllComponents();

} // namespace app
