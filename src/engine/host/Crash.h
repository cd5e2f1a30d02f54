#pragma once

namespace engine {

/// Makes a crash print its call stack to the standard error output before the program ends.
void ReportCrashes();

} // namespace engine
