#pragma once

namespace engine {

/// Makes the program print its call stack to stderr if it crashes.
void ReportCrashes();

} // namespace engine
