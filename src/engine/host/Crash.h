#pragma once

namespace engine {

/// From now on, a crash prints its call stack to the error output before the program ends.
void ReportCrashes();

} // namespace engine
