#pragma once

namespace engine {

/// From here on a crash writes where it happened to the error output before the program ends.
void ReportCrashes();

} // namespace engine
