#pragma once

namespace app {

/// Registers all component types of the application, so that scene files can use them.
void RegisterAllComponents();

} // namespace app
