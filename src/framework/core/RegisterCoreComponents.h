#pragma once

namespace framework::core {

/// Makes the games' building blocks known to scene files.
void RegisterCoreComponents();

} // namespace framework::core
